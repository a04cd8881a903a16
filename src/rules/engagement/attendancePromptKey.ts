/** Identifies the check-in prompt of one viewer on one day. */
export const attendancePromptKey = (viewerId: string, day: string): string =>
  `attendance-prompt:${viewerId}:${day}`

type PromptFacts = Readonly<{
  viewerId: string | null
  day: string | null
  claimedToday: boolean | null
  /**
   * Keys of the prompts that the viewer has closed. A prompt that was shown but not closed may open again.
   */
  shown: ReadonlySet<string>
}>

/** Returns the key of the prompt to show now, or null. */
export function attendancePromptDue({ viewerId, day, claimedToday, shown }: PromptFacts): string | null {
  if (!viewerId || !day || claimedToday !== false) return null
  const key = attendancePromptKey(viewerId, day)
  return shown.has(key) ? null : key
}

const MAX_KEYS = 7

const linesOf = (stored: string | null | undefined) => (stored ?? '').split('\n').filter(Boolean)

export const readPromptKeys = (stored: string | null | undefined): ReadonlySet<string> =>
  new Set(linesOf(stored))

/** Returns the stored text with `key` added and the oldest keys removed. */
export function rememberPromptKey(stored: string | null | undefined, key: string): string {
  const keys = linesOf(stored)
  return (keys.includes(key) ? keys : [...keys, key]).slice(-MAX_KEYS).join('\n')
}
