import { z } from 'zod'
import { lazySchema } from './lazySchema'

export const AttributionClaimSchema = lazySchema(() =>
  z.object({
    /** The work that first brought the viewer to the service, or null. */
    firstWorkId: z.guid().nullable(),
  }),
)
export type AttributionClaim = z.infer<typeof AttributionClaimSchema>

/**
 * What a short link opens. `origin` and `appLink` may be any text, so check their scheme and host before you
 * open them.
 */
export const TrackingLinkTargetSchema = lazySchema(() =>
  z.object({
    destinationPath: z.string(),
    locale: z.string(),
    params: z.record(z.string(), z.string()),
    site: z.enum(['PLATFORM', 'STUDIO']).optional(),
    origin: z.string().nullish(),
    launch: z.literal('APP').optional(),
    appLink: z.string().optional(),
  }),
)
export type TrackingLinkTarget = z.infer<typeof TrackingLinkTargetSchema>

export const AttributionAppLinkSchema = lazySchema(() =>
  z.object({
    link: z.string().nullable(),
  }),
)
export type AttributionAppLink = z.infer<typeof AttributionAppLinkSchema>

export const PromoLinkSchema = lazySchema(() =>
  z.object({
    id: z.guid(),
    shortCode: z.string(),
    workId: z.guid().nullable(),
    episodeNumber: z.int().nullish(),
    videoId: z.guid().nullish(),
    videoTitle: z.string().nullish(),
    source: z.string(),
    locale: z.string(),
    workCode: z.string(),
    creatorCode: z.string(),
    params: z.record(z.string(), z.string()),
    url: z.string(),
    shortUrl: z.string(),
    createdAt: z.string(),
    visits30d: z.int().min(0),
    signups30d: z.int().min(0),
  }),
)
export type PromoLink = z.infer<typeof PromoLinkSchema>

export const PromoLinkListSchema = lazySchema(() =>
  z.object({
    items: z.array(PromoLinkSchema),
    sources: z.array(z.string()),
  }),
)
export type PromoLinkList = z.infer<typeof PromoLinkListSchema>
