import { z } from 'zod'
import {
  CatalogRankingSchema,
  CatalogSchema,
  CatalogWorkCardSchema,
  ClipFeedPageSchema,
  PublicChannelPageSchema,
} from '../catalog'
import { viewerInput } from '../consumerInputs'
import { matchEndpoint, type EndpointDefinition } from '../endpoint'
import { lazySchema } from '../lazySchema'
import { LibraryPageSchema } from '../library'
import { MmpConsentInputSchema, MmpConsentQuerySchema, MmpConsentSettingsSchema } from '../measurementConsent'
import { noticePopups } from '../notices'
import { empty } from '../queries'
import { PublicConfigSchema, ViewerSchema } from '../viewer'
import { PlaybackSchema, PublicWorkVideoSchema, WorkDetailSchema } from '../works'
import { listOf } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * `z.nullable` builds `ViewerSchema` only when a viewer is signed in. `ViewerSchema.nullable()` would build
 * it when the app starts.
 */
const viewerOrNull = lazySchema(() => z.nullable(ViewerSchema))
const followedEpisodes = lazySchema(() => z.strictObject({ works: z.array(CatalogWorkCardSchema).max(12) }))

/**
 * Operations that a first screen calls. They are in a file of their own so that the app starts without
 * loading the others.
 */
export const initialEndpoints = defineOperations({
  configuration: ['GET', 'config', 'A03', PublicConfigSchema],
  viewer: ['GET', 'me', 'A03', viewerOrNull],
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

/** Notices can open over any first screen, so this operation is loaded from the start, too. */
export const noticePopupEndpoints = defineOperations({
  noticePopups: ['GET', 'notices/popups', 'A03', noticePopups],
})

const initialEndpointList: readonly EndpointDefinition[] = Object.values(initialEndpoints)

export const findInitialEndpoint = (method: string, path: string) =>
  matchEndpoint(initialEndpointList, method, path)
