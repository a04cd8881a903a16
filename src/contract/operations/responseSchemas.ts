import { z } from 'zod'
import { lazySchema } from '../lazySchema'

export function listOf<Item extends z.ZodType>(item: Item) {
  return lazySchema(() => z.array(item))
}

/** The response schema of operations that return a file or a redirect instead of JSON. */
export const nonJsonResponse = lazySchema(() => z.never())

export const workSlug = lazySchema(() => z.strictObject({ workSlug: z.string().min(1) }))

export const ok = lazySchema(() => z.object({ ok: z.literal(true) }))
export type Ok = z.infer<typeof ok>
