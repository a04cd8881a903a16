import {
  AppVersionPlatformPolicySchema,
  RELEASE_REPOSITORY_URL,
  ReleaseIngestInputSchema,
} from './releaseBoard'

test.each([
  ['1.2.3', true],
  ['0.0.0', true],
  ['123456789.0.1', true],
  ['1234567890.0.1', false],
  ['1.2', false],
  ['01.2.3', false],
  ['1.2.3-beta', false],
])('the minimum app version %s is accepted: %s', (minimum, accepted) => {
  const policy = { minimum, recommended: null, storeUrl: 'https://store.example/app' }
  expect(AppVersionPlatformPolicySchema.safeParse(policy).success).toBe(accepted)
})

test.each([
  [`${RELEASE_REPOSITORY_URL}/runs/12?attempt=1`, true],
  [`${RELEASE_REPOSITORY_URL}-copy/runs/12`, false],
  [`${RELEASE_REPOSITORY_URL}/runs/<script>`, false],
  [`${RELEASE_REPOSITORY_URL}/${'r'.repeat(300)}`, false],
  ['https://elsewhere.example/runs/12', false],
])('a release report that links to %s is accepted: %s', (runUrl, accepted) => {
  const report = {
    surface: 'platform',
    tag: null,
    sha: '0'.repeat(40),
    environment: 'production',
    status: 'success',
    occurredAt: '2026-05-01T09:00:00+09:00',
    runUrl,
    releaseUrl: null,
  }
  expect(ReleaseIngestInputSchema.safeParse(report).success).toBe(accepted)
})
