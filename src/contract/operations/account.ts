import { z } from 'zod'
import {
  CatalogRankingSchema,
  CatalogSchema,
  CatalogWorkCardSchema,
  ClipFeedPageSchema,
  CreatorDetailSchema,
  PublicChannelPageSchema,
} from '../catalog'
import { SuperAdminModeInputSchema, SuperAdminModeSchema } from '../commerceInputs'
import { accessInput, accountDeletionInput, birthDateInput, viewerInput } from '../consumerInputs'
import { lazySchema } from '../lazySchema'
import { LibraryPageSchema, LibrarySchema } from '../library'
import { MmpConsentInputSchema, MmpConsentQuerySchema, MmpConsentSettingsSchema } from '../measurementConsent'
import { empty } from '../queries'
import { AppleAuthorizationInputSchema, AppleAuthorizationSchema, AppleNonceSchema } from '../signInNonce'
import { health, healthReady, ok, ready } from '../smallRecords'
import { StaffViewStartInputSchema, StaffViewStateSchema } from '../staffView'
import { AccountDeletionSchema, PublicConfigSchema, ViewerSchema } from '../viewer'
import { PlaybackSchema, PublicWorkVideoSchema, WorkDetailSchema } from '../works'
import { listOf } from './answers'
import { defineOperations } from './defineOperations'

const viewerOrNobody = lazySchema(() => ViewerSchema.nullable())
const followedEpisodes = lazySchema(() => z.strictObject({ works: z.array(CatalogWorkCardSchema).max(12) }))

const partnerApplicationResult = lazySchema(() => z.strictObject({ accepted: z.literal(true) }))
const partnerApplicationInput = lazySchema(() =>
  z.strictObject({
    /** Non-exclusive or exclusive. */
    type: z.enum(['non', 'ex']),
    email: z.string().max(320),
    link: z.string().max(600),
    message: z.string().max(4000).optional(),
    agreed: z.literal(true),
    locale: z.string(),
  }),
)

/** What a first screen needs. */
export const initialEndpoints = defineOperations({
  configuration: ['GET', 'config', 'A03', PublicConfigSchema],
  viewer: ['GET', 'me', 'A03', viewerOrNobody],
  mmpConsent: [
    'GET',
    'me/mmp-consent',
    'A03',
    MmpConsentSettingsSchema,
    null,
    { query: MmpConsentQuerySchema },
  ],
  updateMmpConsent: ['PUT', 'me/mmp-consent', 'A03', MmpConsentSettingsSchema, MmpConsentInputSchema],
  updateViewer: ['PATCH', 'me', 'A03', ViewerSchema, viewerInput],
  catalog: ['GET', 'catalog', 'C01,C02', CatalogSchema],
  catalogRanking: ['GET', 'catalog/ranking', 'C01', CatalogRankingSchema],
  libraryPage: ['GET', 'me/library-page', 'C07', LibraryPageSchema],
  followedEpisodes: ['GET', 'me/followed-episodes', 'C03,C07', followedEpisodes],
  publicChannels: ['GET', 'beta/public-channels', 'C03', PublicChannelPageSchema],
  publicClipFeed: ['GET', 'beta/clips', 'C13', ClipFeedPageSchema],
  work: ['GET', 'works/:slug', 'C04', WorkDetailSchema],
  publicWorkVideos: ['GET', 'beta/works/:id/videos', 'C04,C13', listOf(PublicWorkVideoSchema)],
  playback: ['POST', 'episodes/:id/playback', 'C05', PlaybackSchema, empty],
})

export const accountOperations = defineOperations({
  health: ['GET', 'health', 'DEV01', health],
  healthReady: ['GET', 'health/ready', 'DEV01', healthReady, null, { successStatuses: [200, 503] }],
  ready: ['GET', 'ready', 'DEV01', ready],
  developmentAccess: ['POST', 'dev-access', 'DEV01', ok, accessInput],

  superAdminMode: ['GET', 'me/super-admin-mode', 'A03', SuperAdminModeSchema],
  setSuperAdminMode: ['PUT', 'me/super-admin-mode', 'A03', SuperAdminModeSchema, SuperAdminModeInputSchema],
  staffView: ['GET', 'me/staff-view', 'A03', StaffViewStateSchema],
  startStaffView: ['PUT', 'me/staff-view', 'A03', StaffViewStateSchema, StaffViewStartInputSchema],
  endStaffView: ['DELETE', 'me/staff-view', 'A03', StaffViewStateSchema],
  deleteAccount: ['DELETE', 'me', 'A03', AccountDeletionSchema, accountDeletionInput],
  cancelAccountDeletion: ['POST', 'me/deletion/cancel', 'A03', AccountDeletionSchema],
  setBirthDate: ['PUT', 'me/birth-date', 'A03', ViewerSchema, birthDateInput],
  appleNonce: ['POST', 'auth-nonce/apple', 'A03', AppleNonceSchema],
  storeAppleAuthorization: [
    'POST',
    'me/apple-authorization',
    'A03',
    AppleAuthorizationSchema,
    AppleAuthorizationInputSchema,
  ],

  creator: ['GET', 'creators/:slug', 'C03', CreatorDetailSchema],
  createCreatorPartnerApplication: [
    'POST',
    'creators/partner-applications',
    'C03',
    partnerApplicationResult,
    partnerApplicationInput,
    { successStatuses: [200] },
  ],
  library: ['GET', 'me/library', 'C07', LibrarySchema],
})
