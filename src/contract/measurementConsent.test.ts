/*
 * Checks the rules that span several fields of a consent, and the fixed refusal to share the watch
 * history. The table lays each case over a valid Android grant and compares the full list of
 * messages, so both the wording and the order of the schema's checks matter.
 */
import { MmpConsentInputSchema, MmpConsentSettingsSchema } from './measurementConsent'

/**
 * Valid without changes, so each problem in the table comes from the fields that its row adds or
 * replaces.
 */
const grant = { platform: 'android', analytics: true, policyVersion: '2026-10-31-v1' }
const id = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
const revoked = 'Revocation does not accept device identifiers'
const unpaired = 'Device UUID and OS version must be paired'
const advertising = 'Advertising ID is Android-only and travels with a consented device'

test.each([
  [{}, []],
  [{ deviceUUID: id, osVersion: '14', gaid: id }, []],
  [{ analytics: false }, []],
  [{ analytics: false, deviceUUID: id, osVersion: '14' }, [revoked]],
  [{ analytics: false, deviceUUID: id }, [revoked, unpaired]],
  [{ platform: 'ios', deviceUUID: id, osVersion: '14', gaid: id }, [advertising]],
  [{ gaid: id }, [advertising]],
  [{ platform: 'web' }, ['The app device notice applies to native platforms only']],
  [
    { platform: 'web', policyVersion: '2026-10-13-v1', deviceUUID: id, osVersion: '14' },
    ['Web consent does not accept native device identifiers'],
  ],
])('a consent with %j has the problems %j', (fields, messages) => {
  // A successful parse has no `error`, and the fallback turns that into the empty list that valid
  // rows expect.
  const issues = MmpConsentInputSchema.safeParse({ ...grant, ...fields }).error?.issues ?? []
  expect(issues.map(issue => issue.message)).toEqual(messages)
})

test('consent settings are refused if they allow sharing the watch history', () => {
  const settings = { analytics: true, watchHistory: false, policyVersion: '2026-10-13-v1', contextId: id }
  expect(MmpConsentSettingsSchema.safeParse(settings).success).toBe(true)
  expect(MmpConsentSettingsSchema.safeParse({ ...settings, watchHistory: true }).success).toBe(false)
})
