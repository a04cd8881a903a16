import { StudioQuoteInputSchema, StudioSubmitInputSchema } from './quotes'
import { StudioUpscaleRequestSchema } from './requests'

const HASH = `sha256:${'a'.repeat(64)}`

const upload = { kind: 'DEVICE_UPLOAD', assetId: 'asset', contentHash: HASH }
const generated = { ...upload, kind: 'GENERATED', jobId: 'job' }

const upscale = {
  schemaVersion: 'studio.execution-request.v1',
  kind: 'UPSCALE',
  routeId: 'studio.route.development',
  sourceAssetId: 'asset',
  sourceJobId: null,
  settings: { targetResolution: '4K', container: 'MP4' },
}
const generation = {
  schemaVersion: 'studio.execution-request.v1',
  kind: 'GENERATE',
  routeId: 'studio.route.development',
  promptBody: '',
  settings: {
    durationSeconds: 4,
    aspectRatio: '9:16',
    outputAudio: true,
    resolution: '720P',
    container: 'MP4',
  },
  input: { mode: 'FIRST_LAST', firstAssetId: 'first', lastAssetId: null },
  continuation: null,
}

const POINTERS = 'Typed source pointers must agree.'

test.each([
  ['is valid without a pinned source', { sourceJobId: 'job' }, []],
  ['is valid for an uploaded source', { source: upload }, []],
  [
    'is refused for an uploaded source that also names a job',
    { source: upload, sourceJobId: 'job' },
    [POINTERS],
  ],
  [
    'is refused when its pinned source is another file',
    { source: { ...upload, assetId: 'other' } },
    [POINTERS],
  ],
  ['is valid for the result of the job that it names', { source: generated, sourceJobId: 'job' }, []],
  ['is refused for the result of another job', { source: generated, sourceJobId: 'other' }, [POINTERS]],
  ["is refused for a result when it doesn't name the job", { source: generated }, [POINTERS]],
])('an upscale request %s', (_, fields, expected) => {
  const { error } = StudioUpscaleRequestSchema.safeParse({ ...upscale, ...fields })
  expect((error?.issues ?? []).map(issue => issue.message)).toEqual(expected)
})

const UNPINNED = 'New paid upscale quote requires pinned source provenance.'
const refusal = (product: string) =>
  `New ${product} submission requires pinned source and approved paid quote.`

test.each([
  ['studio.route.kie.topaz-video-upscale.v1', upscale, [UNPINNED], [refusal('Topaz')]],
  ['studio.route.byteplus.vod-enhance.v1', upscale, [UNPINNED], [refusal('BytePlus VOD')]],
  ['studio.route.fal.topaz-video-precision.v1', upscale, [UNPINNED], [refusal('fal Topaz')]],
  ['studio.route.fal.topaz-video-precision.v1', { ...upscale, source: upload }, [], [refusal('fal Topaz')]],
  ['studio.route.fal.topaz-video-precision.v1', generation, [], [refusal('fal Topaz')]],
  ['studio.route.development', upscale, [], []],
  ['constructor', generation, [], []],
])(
  'the route %s decides whether a request needs a pinned source and a paid quote',
  (routeId, fields, quoteIssues, submitIssues) => {
    const request = { ...fields, routeId }
    const quote = {
      priceMode: 'UNPRICED_DEVELOPMENT',
      estimatedCredits: null,
      maxDebitCredits: '0',
      settlementStatus: 'NOT_CHARGEABLE',
    }
    const submission = { idempotencyKey: 'submission-1', request, requestHash: HASH, quote }
    const asked = StudioQuoteInputSchema.safeParse({ request })
    const submitted = StudioSubmitInputSchema.safeParse(submission)
    expect((asked.error?.issues ?? []).map(issue => issue.message)).toEqual(quoteIssues)
    expect((submitted.error?.issues ?? []).map(issue => issue.message)).toEqual(submitIssues)
  },
)
