import { tryOr } from '../tryOr'

/** The time zone of the JavaScript engine, or null if it reports none. */
export const runtimeTimeZone = (): string | null =>
  tryOr(() => Intl.DateTimeFormat().resolvedOptions().timeZone, null) || null
