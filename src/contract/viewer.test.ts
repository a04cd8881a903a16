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

test('a configuration joins the general settings with those of its mode', () => {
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
  { appVersionPolicy: { ios: { minimum: null, recommended: null, storeUrl: 'https://store.example/app' } } },
])('a configuration with %j is refused', fields => {
  expect(PublicConfigSchema.safeParse({ ...config, ...fields }).success).toBe(false)
})
