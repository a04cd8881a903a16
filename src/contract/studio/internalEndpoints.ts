/*
 * Declares the HTTP operations through which background workers claim a task, report on it and
 * hand over its files. One helper adds the common path prefix, headers and audience, and the table
 * supplies what differs per operation. A lease token accompanies work on a claimed task. It
 * travels in the JSON body, in a form field or in a header, depending on what the request can
 * carry: reads of a task's assets have no body, so they use the header.
 */
import { z } from 'zod'
import {
  defineEndpoint,
  type EndpointDefinition,
  type EndpointMethod,
  type EndpointOptions,
} from '../endpoint'
import { lazySchema } from '../lazySchema'
import { nonJsonResponse } from '../operations/responseSchemas'
import { StudioAssetSchema } from './assets'
import { StudioTopazTransformInputSchema } from './drafts'
import { StudioImageReceiptSchema } from './imageJobs'
import { studioWorkerHandoffCapability, studioWorkerHandoffInput, studioWorkerHandoffReceipt } from './inputs'
import {
  StudioLargeOutputBeginInputSchema,
  StudioLargeOutputCompleteInputSchema,
  StudioLargeOutputPartsInputSchema,
  StudioLargeUploadBeginSchema,
  StudioLargeUploadPartsSchema,
  StudioMediaAssetPolicySchema,
  StudioNativeVideoSourceUrlSchema,
} from './largeUploads'
import { claimedTaskSchema } from './operationSchemas'
import {
  StudioHeartbeatResponseSchema,
  StudioOkSchema,
  StudioProgressInputSchema,
  StudioTaskCompleteInputSchema,
  StudioTaskFailInputSchema,
  StudioTaskLeaseInputSchema,
  StudioTaskSubmittedInputSchema,
  StudioWorkerClaimInputSchema,
} from './workerTasks'

/**
 * A plain object rather than a strict one, because an HTTP request carries other headers too,
 * which must not make it fail. The token after "Bearer " has 32 to 512 printable ASCII characters
 * without spaces. The other header schemas extend this one, so a rule added here reaches them as
 * well.
 */
const workerHeaders = lazySchema(() =>
  z.object({
    /** The credential from the worker's configuration. */
    authorization: z.string().regex(/^Bearer [!-~]{32,512}$/),
    'x-vorda-studio-environment': z.string().min(1).max(128),
  }),
)
/**
 * For GET operations that return JSON about an asset. They have no body for the lease token, so it
 * moves to a header and must be a GUID.
 */
const leaseHeaders = lazySchema(() => workerHeaders.extend({ 'x-studio-lease': z.guid() }))
/**
 * Takes the lease as any string, so a token that is not a GUID passes this schema, unlike
 * `leaseHeaders`. The form fields for an output file treat `leaseToken` the same way.
 */
const fileHeaders = lazySchema(() => workerHeaders.extend({ 'x-studio-lease': z.string() }))
/**
 * The body of a poster upload is the raw image, which leaves no place for other fields, so the
 * asset id is sent as a header. The content type must be exactly "image/jpeg"; a value with a
 * parameter after it fails.
 */
const posterHeaders = lazySchema(() =>
  fileHeaders.extend({ 'x-studio-asset': z.guid(), 'content-type': z.literal('image/jpeg') }),
)

/**
 * The form fields that are sent with an output file. `metadata` contains the file's measured properties as
 * JSON.
 */
const outputFields = lazySchema(() =>
  z.strictObject({ leaseToken: z.string(), metadata: z.string(), assemblyReceipt: z.string().optional() }),
)

/**
 * Turns a path such as "tasks/claim" into "studio/internal/tasks/claim". `options` is spread last,
 * so an operation that passes `headers` replaces `workerHeaders` entirely instead of adding to it.
 * Header schemas passed this way therefore have to extend `workerHeaders`, or the operation would
 * lose the checks for the credential and the environment. The same order lets an operation
 * override `audience`. A null `request` means that no JSON body is described, as for GET
 * operations and for uploads sent as bytes or as a form.
 */
const worker = (
  operationId: string,
  method: EndpointMethod,
  path: string,
  response: z.ZodType,
  request: z.ZodType | null = null,
  options?: EndpointOptions,
) =>
  defineEndpoint(operationId, method, `studio/internal/${path}`, 'DEV01', response, request, {
    headers: workerHeaders,
    audience: 'infrastructure',
    ...options,
  })

/**
 * Operations for the studio's workers, the background processes that generate and store media. The app never
 * calls these operations, so they are not part of `endpoints`.
 */
// prettier-ignore
export const studioInternalEndpoints: readonly EndpointDefinition[] = [
  worker('studioWorkerHandoffCapability', 'GET', 'worker-handoff/capability', studioWorkerHandoffCapability),
  worker('studioWorkerHandoff', 'POST', 'tasks/:id/handoff', studioWorkerHandoffReceipt, studioWorkerHandoffInput),
  worker('studioWorkerClaim', 'POST', 'tasks/claim', claimedTaskSchema, StudioWorkerClaimInputSchema),
  worker('studioWorkerHeartbeat', 'POST', 'tasks/:id/heartbeat', StudioHeartbeatResponseSchema, StudioTaskLeaseInputSchema),
  worker('studioWorkerProgress', 'POST', 'tasks/:id/progress', StudioOkSchema, StudioProgressInputSchema),
  worker('studioWorkerBegin', 'POST', 'tasks/:id/begin', StudioOkSchema, StudioTaskLeaseInputSchema),
  worker('studioWorkerSubmitted', 'POST', 'tasks/:id/submitted', StudioOkSchema, StudioTaskSubmittedInputSchema),
  worker('studioWorkerImageReceipt', 'POST', 'tasks/:id/image-receipt', StudioOkSchema, StudioImageReceiptSchema),
  worker('studioWorkerTopazTransform', 'POST', 'tasks/:id/topaz-transform', StudioOkSchema, StudioTopazTransformInputSchema),
  worker('studioWorkerNativeVideoSourceUrl', 'GET', 'tasks/:id/assets/:assetId/native-video-source-url', StudioNativeVideoSourceUrlSchema, null, { headers: leaseHeaders }),
  worker('studioWorkerLargeOutputBegin', 'POST', 'tasks/:id/large-output', StudioLargeUploadBeginSchema, StudioLargeOutputBeginInputSchema),
  worker('studioWorkerLargeOutputParts', 'POST', 'tasks/:id/large-output/parts', StudioLargeUploadPartsSchema, StudioLargeOutputPartsInputSchema),
  worker('studioWorkerLargeOutputComplete', 'POST', 'tasks/:id/large-output/complete', StudioAssetSchema, StudioLargeOutputCompleteInputSchema, { successStatuses: [201] }),
  worker('studioWorkerMediaPolicy', 'GET', 'tasks/:id/assets/:assetId/media-policy', StudioMediaAssetPolicySchema, null, { headers: leaseHeaders }),
  worker('studioWorkerLargeSourceUrl', 'GET', 'tasks/:id/assets/:assetId/large-source-url', StudioNativeVideoSourceUrlSchema, null, { headers: leaseHeaders }),
  worker('studioWorkerAssetFile', 'GET', 'tasks/:id/assets/:assetId/file', nonJsonResponse, null, { transport: 'bytes', successStatuses: [200, 206], headers: fileHeaders }),
  worker('studioWorkerPoster', 'POST', 'tasks/:id/poster', StudioOkSchema, null, { transport: 'bytes', headers: posterHeaders }),
  worker('studioWorkerOutput', 'POST', 'tasks/:id/output', StudioAssetSchema, null, { successStatuses: [201], multipart: true, multipartFields: outputFields }),
  worker('studioWorkerComplete', 'POST', 'tasks/:id/complete', StudioOkSchema, StudioTaskCompleteInputSchema),
  worker('studioWorkerFail', 'POST', 'tasks/:id/fail', StudioOkSchema, StudioTaskFailInputSchema),
]
