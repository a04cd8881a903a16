import { say } from '@/copy/inline'
import { consentNotice } from './consentNotice'
import { consentResultNotice } from './consentResultNotice'
import { serviceDayKey } from './serviceDayKey'

const choices = (discoveryEnabled: boolean, nightEnabled: boolean, completedAt: string | null = 'then') => ({
  discoveryEnabled,
  nightEnabled,
  completedAt,
})
const DISCOVERY = 'VORDA new releases'
const NIGHT = 'Delivery between 9 PM and 8 AM'
const none = { promo: false, night: false }

test.each([
  [
    'first, device held night',
    null,
    choices(true, false),
    { promo: false, night: true },
    [`Consented: ${DISCOVERY}`, `Withdrawn: ${NIGHT}`],
  ],
  ['first, all off', choices(true, true, null), choices(false, false), none, [`Refused: ${DISCOVERY}`]],
  [
    'first, all withdrawn',
    null,
    choices(false, false),
    { promo: true, night: true },
    [`Withdrawn: ${DISCOVERY}, ${NIGHT}`],
  ],
  ['later, night on', choices(true, false), choices(true, true), none, [`Consented: ${NIGHT}`]],
  ['later, discovery off', choices(true, false), choices(false, false), none, [`Withdrawn: ${DISCOVERY}`]],
  [
    'later, nothing changed',
    choices(false, false),
    choices(false, false),
    { promo: true, night: true },
    null,
  ],
  ['not completed', null, choices(true, true, null), none, null],
])('%s', (_, previous, next, device, lines) => {
  const notice = consentResultNotice('en', previous, next, '2026-05-08T16:30:00Z', device)
  const heading = 'On May 9, 2026, your VORDA promotional message (app push) settings were processed.'
  expect(notice).toBe(lines && [heading, ...lines].join('\n'))
})

test('the settings date a consent as its notice does', () => {
  expect(serviceDayKey('2026-05-08T16:30:00Z')).toBe('2026-05-09')
})

test('a consent carries the day where the phone is', () => {
  const t = (en: string, ko: string, ja: string) => say('ko', en, ko, ja)
  expect(consentNotice(t, new Date(2026, 2, 7, 0, 1), true)).toMatch(/^2026\.03\.07에 .*동의했어요\.$/)
})
