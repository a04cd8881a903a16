/*
 * Declares the endpoints of the creator studio: choosing a channel, taking a work from draft
 * through submission, publication, pausing and deletion, and uploading assets, along with some
 * public reads of channel, profile and video data. Most of the draft steps answer with
 * StudioWorkSchema, so a caller gets the work back after a change. Uploads answer with a short
 * receipt, and the asset lists return the full records. Routes that deliver bytes use
 * nonJsonResponse in the response position.
 */
import { z } from 'zod'
import { PublicChannelVideoPageSchema } from '../catalog'
import { selection, StudioEntrySchema } from '../channels'
import { autoTranslateInput } from '../languages'
import { lazySchema } from '../lazySchema'
import { empty } from '../queries'
import {
  PublishReadinessSchema,
  StudioWorkListItemSchema,
  StudioWorkSchema,
  submitDraft,
  version,
  WorkLifecycleRequestSchema,
  WorkPreviewSchema,
} from '../studioWorks'
import { mediaSpec } from '../uploads'
import { profileImage, profileImageResult } from '../viewer'
import { WorkAssetSchema } from '../workAssets'
import { publishDraftInput, saveDraftInput, workCreateInput } from '../workDrafts'
import { PublicWorkSpecialSchema } from '../works'
import { listOf, nonJsonResponse, workSlug } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * The record maps string keys to lists of strings, and an empty record passes. The outer object is
 * strict, so a second key beside `autoTranslateOff` makes the response fail.
 */
const autoTranslateOff = lazySchema(() =>
  z.strictObject({ autoTranslateOff: z.record(z.string(), z.array(z.string())) }),
)
/**
 * `lifecycleRequest` may be null but must be present: a result that leaves the key out fails to
 * parse. When a request exists it has the same shape as elsewhere in the studio contract.
 */
const deletionResult = lazySchema(() =>
  z.object({
    id: z.string(),
    archived: z.boolean(),
    lifecycleRequest: WorkLifecycleRequestSchema.nullable(),
  }),
)
/**
 * Picking from WorkAssetSchema keeps the rules for these four fields in one place, so a change to
 * the allowed kinds or statuses there reaches the receipts too. `pick` needs the real object
 * schema, which is why it runs inside the callback.
 */
const uploadReceipt = lazySchema(() =>
  WorkAssetSchema.pick({ id: true, kind: true, status: true, displayName: true }),
)

/**
 * Position matters in these tuples: an entry with options but no input schema puts null in fifth
 * place so that the options stay sixth. Action routes that expect no data pass `empty` instead, as
 * pauseDraftWork does. The two withdrawals are separate: withdrawReviewRequest takes a `version`
 * input, while withdrawLifecycleRequest takes `empty` and has its own path under
 * `lifecycle-request`.
 */
export const studioWorkOperations = defineOperations({
  studioEntry: ['GET', 'beta/studio/entry', 'A04,O01', StudioEntrySchema],
  selectChannel: ['POST', 'beta/studio/selection', 'A04,O01', StudioEntrySchema, selection],

  studioWorks: ['GET', 'beta/channels/:id/works', 'O04', listOf(StudioWorkListItemSchema)],
  createDraftWork: ['POST', 'beta/channels/:id/works', 'O04', StudioWorkSchema, workCreateInput],
  studioWork: ['GET', 'beta/works/:id', 'O04', StudioWorkSchema],
  saveDraftWork: ['PUT', 'beta/works/:id/draft', 'O04,O05,O07,O08', StudioWorkSchema, saveDraftInput],
  submitDraftWork: ['POST', 'beta/works/:id/submit', 'O10', StudioWorkSchema, submitDraft],
  publishDraftWork: ['POST', 'beta/works/:id/publish', 'O10', StudioWorkSchema, publishDraftInput],
  setWorkAutoTranslate: [
    'PUT',
    'beta/works/:id/auto-translate',
    'O04,O05',
    autoTranslateOff,
    autoTranslateInput,
  ],
  withdrawReviewRequest: ['POST', 'beta/works/:id/withdraw', 'O10', StudioWorkSchema, version],
  pauseDraftWork: ['POST', 'beta/works/:id/pause', 'O10', StudioWorkSchema, empty],
  deleteDraftWork: ['POST', 'beta/works/:id/delete', 'O10', deletionResult, empty],
  withdrawLifecycleRequest: [
    'POST',
    'beta/works/:id/lifecycle-request/withdraw',
    'O10',
    StudioWorkSchema,
    empty,
  ],
  resumeDraftWork: ['POST', 'beta/works/:id/resume', 'O10', StudioWorkSchema, empty],
  publishReadiness: ['GET', 'beta/works/:id/publish-readiness', 'O10', PublishReadinessSchema],
  workPreview: ['GET', 'beta/works/:id/preview', 'O08,O10', WorkPreviewSchema],

  publicChannelVideos: ['GET', 'beta/channels/:id/videos', 'C03,C13', PublicChannelVideoPageSchema],
  publicChannelImage: [
    'GET',
    'beta/channel-images/:id',
    'C03',
    nonJsonResponse,
    null,
    { transport: 'bytes' },
  ],

  channelAssets: ['GET', 'beta/channels/:id/assets', 'O02,O06', listOf(WorkAssetSchema)],
  profileAssets: ['GET', 'beta/profile/assets', 'A03', listOf(WorkAssetSchema)],
  uploadProfileAsset: ['POST', 'beta/profile/assets', 'A03', uploadReceipt, null, { multipart: true }],
  setProfileImage: ['PUT', 'beta/profile/image', 'A03', profileImageResult, profileImage],
  publicProfileImage: [
    'GET',
    'beta/profile-images/:id',
    'C03',
    nonJsonResponse,
    null,
    { transport: 'bytes' },
  ],
  uploadChannelAsset: [
    'POST',
    'beta/channels/:id/assets',
    'O02,O06',
    uploadReceipt,
    null,
    { multipart: true },
  ],

  publicWorkSpecials: ['GET', 'beta/works/:id/specials', 'C04', listOf(PublicWorkSpecialSchema)],
  publicVideoWork: ['GET', 'beta/videos/:id/work', 'C04,C13', workSlug],
  workVideoStream: [
    'GET',
    'beta/videos/:id/stream',
    'C04,C13',
    nonJsonResponse,
    null,
    { transport: 'bytes' },
  ],
  videoSubtitle: [
    'GET',
    'beta/videos/:id/captions/:language',
    'C04',
    nonJsonResponse,
    null,
    { transport: 'bytes' },
  ],

  mediaSpec: ['GET', 'beta/media-spec', 'O06', mediaSpec],
  workAssets: ['GET', 'beta/works/:id/assets', 'O06', listOf(WorkAssetSchema)],
  uploadWorkAsset: ['POST', 'beta/works/:id/assets', 'O06', uploadReceipt, null, { multipart: true }],
})
