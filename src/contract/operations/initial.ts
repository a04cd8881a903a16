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
import { listOf } from './answers'
import { defineOperations } from './defineOperations'

/** Written so that a guest's start does not build what describes a viewer. */
const viewerOrNobody = lazySchema(() => z.nullable(ViewerSchema))
const followedEpisodes = lazySchema(() => z.strictObject({ works: z.array(CatalogWorkCardSchema).max(12) }))

/** What a first screen needs. They stand apart so that a start need not load all the others. */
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

/** Notices come up over a first screen, whichever it is. */
export const popupEndpoints = defineOperations({
  noticePopups: ['GET', 'notices/popups', 'A03', noticePopups],
})

const startUpEndpoints: readonly EndpointDefinition[] = Object.values(initialEndpoints)

export const findInitialEndpoint = (method: string, path: string) =>
  matchEndpoint(startUpEndpoints, method, path)
