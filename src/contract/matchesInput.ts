import type { z } from 'zod'

/**
 * True when `record` contains the values that were sent. Parsing both first removes differences that the
 * service causes, such as trimmed texts and default values.
 */
export function matchesInput(schema: z.ZodObject, record: object, sent: object): boolean {
  const [held, input] = [schema.safeParse(record), schema.safeParse(sent)]
  const isHeld = ([name, value]: [string, unknown]) =>
    JSON.stringify(held.data?.[name]) === JSON.stringify(value)
  return held.success && input.success && Object.entries(input.data).every(isHeld)
}
