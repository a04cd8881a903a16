/*
 * Checks which kinds of task may carry an image job or an assembly. One complete image job, one
 * complete assembly and a claim without work serve as building blocks, and each row adds a kind
 * and the work to the claim. The expected messages come from the two cross-field rules of the
 * claim schema, so the building blocks must stay valid in themselves, or other issues would appear
 * in the results.
 */
import { StudioTaskClaimSchema } from './workerTasks'

const ID = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
const HASH = `sha256:${'a'.repeat(64)}`

const imageJob = {
  schemaVersion: 'studio.image-job.v1',
  jobId: ID,
  workspaceId: ID,
  userId: 'user',
  environmentId: 'test',
  idempotencyKey: ID,
  favorite: false,
  request: {
    schemaVersion: 'studio.image-execution-request.v1',
    kind: 'GENERATE_IMAGE',
    routeId: 'byteplus.seedream-5-0-lite',
    promptBody: 'A quiet harbour',
    imageAssetIds: [],
    settings: { aspectRatio: '9:16', resolution: '2K', outputFormat: 'PNG' },
  },
  requestHash: HASH,
  executionStatus: 'QUEUED',
  archiveStatus: 'PENDING',
  settlementStatus: 'RESERVED',
  failureCode: null,
  resultAssetIds: [],
  resultAssets: [],
  createdAt: 'now',
  updatedAt: 'now',
}

/**
 * The range from '0' to '1' is the shortest that counts as nonempty; equal positions would be
 * refused by the manifest.
 */
const cut = { shotId: 'shot', takeId: 'take', inMilliseconds: '0', outMilliseconds: '1', assetId: 'asset' }
const assembly = {
  assemblyRevisionId: 'assembly',
  manifest: {
    schemaVersion: 'studio.assembly-manifest.v1',
    sceneId: 'scene',
    compositionRevision: 1,
    items: [{ ...cut, contentHash: HASH }],
    output: {
      aspectRatio: '9:16',
      width: 1080,
      height: 1920,
      frameRate: '30',
      requireAudio: true,
      container: 'MP4',
    },
  },
  manifestHash: HASH,
  scope: {
    environmentId: 'test',
    dataMode: 'TEST',
    userId: 'user',
    workspaceId: 'workspace',
    projectId: 'project',
    sceneId: 'scene',
  },
}

const claim = {
  taskId: 'task',
  leaseToken: 'any text of 16 characters',
  leaseExpiresAt: '2026-10-05T09:00:00+09:00',
  attemptId: null,
  providerRequestId: null,
  job: null,
  assets: [],
}

const IMAGE = 'Image jobs use a separate task payload.'
const ASSEMBLY = 'An assembly task must carry its own frozen manifest, without a generation job.'

// In the last row only the image rule fails, because it forbids an assembly beside an image job.
// The assembly rule passes there, since ARCHIVE is one of its two kinds and `job` is null.
test.each([
  ['POSTER', {}, []],
  ['GENERATE', { imageJob }, []],
  ['POSTER', { imageJob }, [IMAGE]],
  ['ASSEMBLE', { assembly }, []],
  ['ASSEMBLE', {}, [ASSEMBLY]],
  ['GENERATE', { assembly }, [ASSEMBLY]],
  ['ARCHIVE', { imageJob, assembly }, [IMAGE]],
])('a task of the kind %s is accepted only with the job or assembly that fits it', (kind, work, expected) => {
  const { error } = StudioTaskClaimSchema.safeParse({ ...claim, kind, ...work })
  expect((error?.issues ?? []).map(issue => issue.message)).toEqual(expected)
})
