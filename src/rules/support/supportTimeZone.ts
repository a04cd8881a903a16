import { runtimeTimeZone } from './runtimeTimeZone'

const LENGTH_LIMIT = 64

/** The part of a new support case that names the viewer's time zone; empty when there is none to name. */
export const supportTimeZone = (timeZone: string | null = runtimeTimeZone()): { timeZone?: string } =>
  timeZone && timeZone.length <= LENGTH_LIMIT ? { timeZone } : {}
