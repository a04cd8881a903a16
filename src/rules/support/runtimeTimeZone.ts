import { tryOr } from '../tryOr'

/** The time zone that the script engine reports; null when it reports none. */
export const runtimeTimeZone = (): string | null =>
  tryOr(() => Intl.DateTimeFormat().resolvedOptions().timeZone, null) || null
