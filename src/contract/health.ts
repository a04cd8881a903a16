import { z } from 'zod'
import { DataModeSchema } from './envelope'
import { lazySchema } from './lazySchema'

const count = () => z.int().min(0)

export const health = lazySchema(() =>
  z.object({ status: z.literal('live'), mode: z.enum(['development', 'production']) }),
)
export type Health = z.infer<typeof health>

export const ready = lazySchema(() =>
  z.object({ status: z.literal('database-bound'), environment: z.string(), mode: DataModeSchema }),
)
export type DatabaseEnvironment = z.infer<typeof ready>

/** The result of the database check. If `ok` is false, `failures` lists the problems by table and column. */
export const healthReady = lazySchema(() =>
  z.strictObject({
    ok: z.boolean(),
    checked: count().optional(),
    failures: z
      .array(
        z.strictObject({
          model: z.string().max(64),
          column: z.string().max(64).optional(),
          code: z.enum([
            'TABLE_MISSING',
            'COLUMN_MISSING',
            'READ_DENIED',
            'READ_FAILED',
            'DATABASE_UNAVAILABLE',
          ]),
        }),
      )
      .optional(),
  }),
)
export type DatabaseCheckResult = z.infer<typeof healthReady>
