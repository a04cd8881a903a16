/*
 * Checks how `PublicConfigSchema` combines the common settings with those of the mode: what it
 * strips, what it refuses, and the one setting it drops when malformed.
 */
import { PublicConfigSchema } from './viewer'

const config = {
  emailDelivery: 'SMTP',
  googleEnabled: true,
  emailEnabled: true,
  uploadsEnabled: false,
  locale: 'ko',
  mode: 'production',
  payments: 'STORE',
}

test('in production, settings that exist only in development are ignored', () => {
  // The production branch does not list `reviewAutomation`, so it is stripped like an unknown key
  // instead of causing an error.
  expect(PublicConfigSchema.parse({ ...config, reviewAutomation: true, unknown: 1 })).toEqual(config)
  expect(
    PublicConfigSchema.parse({ ...config, mode: 'development', payments: 'TEST', reviewAutomation: true }),
  ).toEqual({ ...config, mode: 'development', payments: 'TEST', reviewAutomation: true })
})

test.each([
  { payments: 'TEST' },
  { mode: 'staging' },
  { mode: undefined },
  { episodeSpecials: false },
  { appLinks: { android: 'store/app' } },
  { appLinks: { android: 'https://store.example/app', web: 'https://vorda.example' } },
])('a configuration with %j is refused', fields => {
  // The spread comes last, so each row overrides a valid setting or adds a bad one.
  expect(PublicConfigSchema.safeParse({ ...config, ...fields }).success).toBe(false)
})

test('keeps an app version policy that contains a malformed version, but drops one that lacks a platform', () => {
  const policy = { minimum: '1.2', recommended: '2.0.0', storeUrl: 'https://store.example/app' }
  const read = (appVersionPolicy: unknown) =>
    PublicConfigSchema.parse({ ...config, appVersionPolicy }).appVersionPolicy
  // "1.2" passes because versions are plain strings here; a missing `ios` fails the policy, and
  // its `catch` turns that into undefined.
  expect(read({ ios: policy, android: policy })).toEqual({ ios: policy, android: policy })
  expect(read({ android: policy })).toBeUndefined()
})
