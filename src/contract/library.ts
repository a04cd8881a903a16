import { z } from 'zod'
import { CatalogCardChannelSchema, PublicChannelCardSchema } from './catalog'
import { EntitlementSummarySchema, OrderSchema } from './commerce'
import { OrderStatusSchema, SpecialKindSchema } from './envelope'
import { lazySchema } from './lazySchema'
import { WorkCardSchema } from './workCards'

export const LibrarySchema = lazySchema(() =>
  z.object({
    entitlements: z.array(EntitlementSummarySchema),
    saved: z.array(WorkCardSchema),
    continueWatching: z.array(WorkCardSchema),
    owned: z.array(WorkCardSchema),
    orders: z.array(OrderSchema),
  }),
)
export type Library = z.infer<typeof LibrarySchema>

export const LibraryItemSchema = lazySchema(() =>
  z.discriminatedUnion('kind', [
    z.object({ id: z.string(), kind: z.literal('saved'), work: WorkCardSchema }),
    z.object({ id: z.string(), kind: z.literal('following'), channel: PublicChannelCardSchema }),
    z.object({
      id: z.string(),
      kind: z.literal('continue'),
      work: WorkCardSchema,
      channel: CatalogCardChannelSchema.optional(),
      episodeId: z.string(),
      episodeTitle: z.string(),
      /** Null for a special, which has no number. */
      episodeNumber: z.number().nullable(),
      specialKind: SpecialKindSchema.optional(),
      seconds: z.number(),
      durationSeconds: z.number(),
      episodeThumbnailUrl: z.string().optional(),
    }),
  ]),
)
export type LibraryItem = z.infer<typeof LibraryItemSchema>

export const LibraryPageSchema = lazySchema(() =>
  z.object({
    items: z.array(LibraryItemSchema),
    total: z.int().min(0),
    nextOffset: z.number().nullable(),
  }),
)
export type LibraryPage = z.infer<typeof LibraryPageSchema>

/** One payment of the viewer, in coins or money. */
export const LibraryActivitySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    kind: z.enum(['EPISODE', 'WORK_PASS', 'THANKS', 'LEGACY']),
    title: z.string(),
    workTitle: z.string(),
    coins: z.number().nullable(),
    amountMinor: z.number().nullable(),
    currency: z.string().nullable(),
    status: OrderStatusSchema,
    episodeCount: z.int().min(0),
    createdAt: z.string(),
    isTest: z.boolean(),
    episodeNumbers: z.array(z.int()).optional(),
  }),
)
export type LibraryActivity = z.infer<typeof LibraryActivitySchema>

export const LibraryActivityPageSchema = lazySchema(() =>
  z.object({
    items: z.array(LibraryActivitySchema),
    total: z.int().min(0),
    nextOffset: z.number().nullable(),
  }),
)
export type LibraryActivityPage = z.infer<typeof LibraryActivityPageSchema>
