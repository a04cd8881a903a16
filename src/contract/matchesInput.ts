import type { z } from 'zod'

/**
 * Returns whether a record from the service contains the values of an earlier request. Both are parsed first,
 * because the service trims texts and fills in default values.
 */
export function matchesInput(schema: z.ZodObject, record: object, sentInput: object): boolean {
  const [parsedRecord, parsedInput] = [schema.safeParse(record), schema.safeParse(sentInput)]
  const isInRecord = ([name, value]: [string, unknown]) =>
    JSON.stringify(parsedRecord.data?.[name]) === JSON.stringify(value)
  return parsedRecord.success && parsedInput.success && Object.entries(parsedInput.data).every(isInRecord)
}
