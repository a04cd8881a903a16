import { nightConsentSwitch, promoConsentSwitch } from './consentSwitches'

/**
 * 00:30 in the phone's time zone. In UTC, this may still be the day before, but the switch must show the
 * phone's date.
 */
const DAY = new Date(2026, 4, 8, 0, 30).toISOString()

test.each([
  ['granted', null, false, false, undefined, true],
  ['granted', DAY, true, false, 'Agreed on 2026-05-08', false],
  ['denied', null, false, true, 'Turn on VORDA notifications first.', true],
  ['denied', DAY, true, true, 'Agreed on 2026-05-08 · not delivered while notifications are off', true],
] as const)(
  'shows the right switches and help for the permission "%s" and the consent date %s',
  (permission, promoConsentAt, on, disabled, help, nightDisabled) => {
    const consents = { permission, promoConsentAt, nightConsentAt: null }
    const promo = promoConsentSwitch(consents, false, 'en')
    expect([promo.on, promo.disabled, promo.help[1]]).toEqual([on, disabled, help])
    expect(nightConsentSwitch(consents, false, 'en')).toMatchObject({ on: false, disabled: nightDisabled })
  },
)
