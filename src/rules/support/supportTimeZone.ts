import { runtimeTimeZone } from './runtimeTimeZone'

const LENGTH_LIMIT = 64

/** Returns the time zone for a new support case; none if it is unknown or too long. */
export const supportTimeZone = (timeZone: string | null = runtimeTimeZone()): { timeZone?: string } =>
  timeZone && timeZone.length <= LENGTH_LIMIT ? { timeZone } : {}
