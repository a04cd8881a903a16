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
    "reports what the first setup allows, and the phone's earlier consent that it withdraws",
    null,
    choices(true, false),
    { promo: false, night: true },
    [`Consented: ${DISCOVERY}`, `Withdrawn: ${NIGHT}`],
  ],
  [
    'reports a refusal when the first setup turns everything off',
    choices(true, true, null),
    choices(false, false),
    none,
    [`Refused: ${DISCOVERY}`],
  ],
  [
    'reports withdrawals when the first setup turns off what the phone had agreed to',
    null,
    choices(false, false),
    { promo: true, night: true },
    [`Withdrawn: ${DISCOVERY}, ${NIGHT}`],
  ],
  [
    'reports the consent when night delivery is turned on later',
    choices(true, false),
    choices(true, true),
    none,
    [`Consented: ${NIGHT}`],
  ],
  [
    'reports the withdrawal when new releases are turned off later',
    choices(true, false),
    choices(false, false),
    none,
    [`Withdrawn: ${DISCOVERY}`],
  ],
  [
    'reports nothing when no choice has changed',
    choices(false, false),
    choices(false, false),
    { promo: true, night: true },
    null,
  ],
  ['reports nothing until the setup is completed', null, choices(true, true, null), none, null],
])('%s', (_, previous, next, device, lines) => {
  const notice = consentResultNotice('en', previous, next, '2026-05-08T16:30:00Z', device)
  const heading = 'On May 9, 2026, your VORDA promotional message (app push) settings were processed.'
  expect(notice).toBe(lines && [heading, ...lines].join('\n'))
})

test('the calendar day of the service is the date in Korea', () => {
  expect(serviceDayKey('2026-05-08T16:30:00Z')).toBe('2026-05-09')
})

test("the notice about a changed consent shows the date in the phone's time zone", () => {
  const t = (en: string, ko: string, ja: string) => say('ko', en, ko, ja)
  expect(consentNotice(t, new Date(2026, 2, 7, 0, 1), true)).toMatch(/^2026\.03\.07에 .*동의했어요\.$/)
})
