import type { z } from 'zod'

/** Whether a record of the service holds all of what was sent, which it trims and completes. */
export function holdsInput(schema: z.ZodObject, record: object, sent: object): boolean {
  const [held, input] = [schema.safeParse(record), schema.safeParse(sent)]
  const isHeld = ([name, value]: [string, unknown]) =>
    JSON.stringify(held.data?.[name]) === JSON.stringify(value)
  return held.success && input.success && Object.entries(input.data).every(isHeld)
}
