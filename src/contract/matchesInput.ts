import type { z } from 'zod'

/**
 * Returns whether a record from the service contains the values of an earlier request. Both are parsed first,
 * because the service trims texts and fills in default values.
 */
export function matchesInput(schema: z.ZodObject, record: object, sent: object): boolean {
  const [held, input] = [schema.safeParse(record), schema.safeParse(sent)]
  const isHeld = ([name, value]: [string, unknown]) =>
    JSON.stringify(held.data?.[name]) === JSON.stringify(value)
  return held.success && input.success && Object.entries(input.data).every(isHeld)
}
