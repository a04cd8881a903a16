/** One prompt for each viewer and attendance day. */
export const attendancePromptKey = (viewerId: string, day: string): string =>
  `attendance-prompt:${viewerId}:${day}`

type PromptFacts = Readonly<{
  viewerId: string | null
  day: string | null
  claimedToday: boolean | null
  /** The keys of the prompts that were closed. */
  shown: ReadonlySet<string>
}>

/** The key of the prompt that is due, or null. */
export function attendancePromptDue({ viewerId, day, claimedToday, shown }: PromptFacts): string | null {
  if (!viewerId || !day || claimedToday !== false) return null
  const key = attendancePromptKey(viewerId, day)
  return shown.has(key) ? null : key
}

const KEPT = 7

const linesOf = (stored: string | null | undefined) => (stored ?? '').split('\n').filter(Boolean)

export const readPromptKeys = (stored: string | null | undefined): ReadonlySet<string> =>
  new Set(linesOf(stored))

/** The stored text with one more key; the oldest make room. */
export function rememberPromptKey(stored: string | null | undefined, key: string): string {
  const keys = linesOf(stored)
  return (keys.includes(key) ? keys : [...keys, key]).slice(-KEPT).join('\n')
}
