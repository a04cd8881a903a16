import type { z } from 'zod'

/**
 * True when `record` has all values of `sent`. Both are parsed first, as the service trims texts and fills in
 * defaults.
 */
export function matchesInput(schema: z.ZodObject, record: object, sent: object): boolean {
  const [held, input] = [schema.safeParse(record), schema.safeParse(sent)]
  const isHeld = ([name, value]: [string, unknown]) =>
    JSON.stringify(held.data?.[name]) === JSON.stringify(value)
  return held.success && input.success && Object.entries(input.data).every(isHeld)
}
