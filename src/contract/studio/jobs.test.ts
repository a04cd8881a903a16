/*
 * Checks the rules that span several fields: provider facts against final facts in an upscale, an
 * upscale against the request of its job, and progress against the kind of job schema. Each case
 * spreads a few changed fields over a valid base object, so a refusal comes from that change
 * alone. Messages are compared as whole lists, so an extra issue also fails a case.
 */
import { StudioTopazTransformSnapshotSchema } from './drafts'
import { StudioJobSchema, StudioWorkerJobSchema } from './jobs'

/**
 * Repeating one hex digit gives a well-formed hash, and different digits give hashes that differ.
 */
const hash = (digit: string) => `sha256:${digit.repeat(64)}`
const AT = '2026-10-05T09:00:00Z'

const measured = {
  widthPixels: 1080,
  heightPixels: 1920,
  durationMilliseconds: '30250',
  frameRate: '30',
  hasAudio: true,
  sampleRateHz: 48_000,
  channelCount: 2,
}
/**
 * The valid base: with normalization NONE, both hashes and both sets of measured facts must match.
 */
const transform = {
  schemaVersion: 'studio.topaz-transform.v1',
  providerModel: 'topaz/video-upscale',
  factor: '2',
  sourceAssetId: 'asset',
  sourceContentHash: hash('a'),
  providerContentHash: hash('b'),
  finalContentHash: hash('b'),
  providerMeasured: measured,
  finalMeasured: measured,
  normalization: 'NONE',
}

const IDENTICAL = 'Unnormalized provider and final facts must be identical.'
const AUDIO = 'Audio facts must agree.'

// The spread is shallow, so a row that changes one measured fact must give the whole
// `finalMeasured`. Frame rates compare as text: '30' and '30/1' differ. The last row keeps
// sampleRateHz at 48000 while hasAudio is false, and sets a normalization so that the audio
// message stands alone.
test.each([
  ["is valid when the provider's file was kept unchanged", {}, []],
  [
    'is refused when the file was changed but declared as unchanged',
    { finalContentHash: hash('c') },
    [IDENTICAL],
  ],
  [
    'is refused when the same frame rate is written in another way',
    { finalMeasured: { ...measured, frameRate: '30/1' } },
    [IDENTICAL],
  ],
  [
    "may differ from the provider's file when it was scaled afterwards",
    { normalization: 'LANCZOS_AFTER_TOPAZ', finalMeasured: { ...measured, frameRate: '60' } },
    [],
  ],
  [
    'is refused when it has a sample rate but no audio',
    {
      normalization: 'LANCZOS_AFTER_TOPAZ',
      finalMeasured: { ...measured, hasAudio: false, channelCount: null },
    },
    [AUDIO],
  ],
])('the output of an upscale %s', (_, fields, expected) => {
  // A successful parse has no `error`, so the fallback to an empty list is what valid rows match.
  const { error } = StudioTopazTransformSnapshotSchema.safeParse({ ...transform, ...fields })
  expect((error?.issues ?? []).map(issue => issue.message)).toEqual(expected)
})

const request = {
  schemaVersion: 'studio.execution-request.v1',
  kind: 'UPSCALE',
  routeId: 'studio.route.kie.topaz-video-upscale.v1',
  sourceAssetId: 'asset',
  sourceJobId: null,
  settings: { targetResolution: '4K', container: 'MP4' },
}
/**
 * It has no progress fields, so both job schemas can accept it.
 */
const job = {
  schemaVersion: 'studio.job.v1',
  jobId: 'job',
  workspaceId: 'workspace',
  userId: 'user',
  environmentId: 'test',
  request,
  requestHash: hash('d'),
  topazTransform: transform,
  executionStatus: 'SUCCEEDED',
  archiveStatus: 'STORED',
  settlementStatus: 'CAPTURED',
  attemptCount: 1,
  resultAssetIds: ['result'],
  failureCode: null,
  favorite: false,
  retryOfJobId: null,
  recoveryOfJobId: null,
  rerunOfJobId: null,
  sourceJobId: null,
  sourceAssetId: 'asset',
  createdAt: AT,
  updatedAt: AT,
  submittedAt: AT,
  startedAt: AT,
  finishedAt: AT,
  archivedAt: AT,
}

test('refuses Topaz data that belongs to another request, and a progress value in a job for a worker', () => {
  // Returns undefined when the job is accepted, and pairs of path and message otherwise.
  const issuesOf = (fields: object) =>
    StudioJobSchema.safeParse({ ...job, ...fields }).error?.issues.map(({ path, message }) => [path, message])
  const refusal = [[['topazTransform'], 'Topaz transformation must belong to its upscale request.']]
  expect(issuesOf({ progressPercent: 100 })).toBeUndefined()
  // The kind and source asset still match here, so only the route can cause the refusal. The next
  // case changes only the source asset.
  expect(issuesOf({ request: { ...request, routeId: 'studio.route.development' } })).toEqual(refusal)
  expect(issuesOf({ request: { ...request, sourceAssetId: 'other' } })).toEqual(refusal)
  expect(StudioWorkerJobSchema.safeParse(job).success).toBe(true)
  expect(StudioWorkerJobSchema.safeParse({ ...job, progressPercent: 100 }).success).toBe(false)
})
