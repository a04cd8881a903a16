import { lazySchema } from '../lazySchema'
import { nonJsonResponse } from '../operations/responseSchemas'
import { StudioAssetListSchema, StudioAssetSchema } from './assets'
import { StudioSaveDraftInputSchema, StudioViewerStateSchema } from './drafts'
import { StudioExecutionCatalogSchema } from './executionCatalog'
import {
  StudioCreateHandoffInputSchema,
  StudioDeleteJobsInputSchema,
  StudioEmptyInputSchema,
  StudioFavoriteInputSchema,
  StudioJobDeleteResultSchema,
  StudioJobListSchema,
  StudioJobSchema,
  StudioPrivateHandoffManifestSchema,
  StudioRetryArchiveBodySchema,
} from './jobs'
import { StudioQuoteInputSchema, StudioQuoteResponseSchema, StudioSubmitInputSchema } from './quotes'
import {
  StudioHeartbeatResponseSchema,
  StudioOkSchema,
  StudioProgressInputSchema,
  StudioTaskClaimSchema,
  StudioTaskCompleteInputSchema,
  StudioTaskFailInputSchema,
  StudioTaskLeaseInputSchema,
  StudioTaskSubmittedInputSchema,
  StudioWorkerClaimInputSchema,
} from './workerTasks'

/** Null when no task is waiting. */
export const claimedTaskSchema = lazySchema(() => StudioTaskClaimSchema.nullable())

/** Request and response schemas of the studio's core operations, by their short names. */
export const studioOperationSchemas = {
  state: { response: StudioViewerStateSchema },
  saveDraft: { request: StudioSaveDraftInputSchema, response: StudioViewerStateSchema },
  catalog: { response: StudioExecutionCatalogSchema },
  listAssets: { response: StudioAssetListSchema },
  uploadAsset: { response: StudioAssetSchema, multipart: true },
  assetFile: { response: nonJsonResponse, transport: 'bytes' },
  quote: { request: StudioQuoteInputSchema, response: StudioQuoteResponseSchema },
  listJobs: { response: StudioJobListSchema },
  submitJob: { request: StudioSubmitInputSchema, response: StudioJobSchema },
  getJob: { response: StudioJobSchema },
  cancelJob: { request: StudioEmptyInputSchema, response: StudioJobSchema },
  favoriteJob: { request: StudioFavoriteInputSchema, response: StudioJobSchema },
  retryArchive: { request: StudioRetryArchiveBodySchema, response: StudioJobSchema },
  deleteJob: { request: StudioEmptyInputSchema, response: StudioJobDeleteResultSchema },
  deleteJobs: { request: StudioDeleteJobsInputSchema, response: StudioJobDeleteResultSchema },
  restoreJob: { request: StudioEmptyInputSchema, response: StudioJobSchema },
  createHandoff: { request: StudioCreateHandoffInputSchema, response: StudioPrivateHandoffManifestSchema },
  getHandoff: { response: StudioPrivateHandoffManifestSchema },
  claimTask: { request: StudioWorkerClaimInputSchema, response: claimedTaskSchema },
  recordTaskProgress: { request: StudioProgressInputSchema, response: StudioOkSchema },
  heartbeatTask: { request: StudioTaskLeaseInputSchema, response: StudioHeartbeatResponseSchema },
  beginTask: { request: StudioTaskLeaseInputSchema, response: StudioOkSchema },
  submittedTask: { request: StudioTaskSubmittedInputSchema, response: StudioOkSchema },
  taskAssetFile: { response: nonJsonResponse, transport: 'bytes' },
  taskOutput: { response: StudioAssetSchema, multipart: true },
  completeTask: { request: StudioTaskCompleteInputSchema, response: StudioOkSchema },
  failTask: { request: StudioTaskFailInputSchema, response: StudioOkSchema },
} as const
