/** The time zone that the script engine reports; null when it reports none. */
export function runtimeTimeZone(): string | null {
  try {
    return Intl.DateTimeFormat().resolvedOptions().timeZone || null
  } catch {
    return null // the same as none
  }
}
