import { answerOr } from '../answerOr'

/** The time zone that the script engine reports; null when it reports none. */
export const runtimeTimeZone = (): string | null =>
  answerOr(() => Intl.DateTimeFormat().resolvedOptions().timeZone, null) || null
