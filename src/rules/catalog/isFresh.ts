import { toTimestamp } from '@/contract/releaseDate'

const THREE_DAYS_MS = 259_200_000

type WithLatest = Readonly<{ latestEpisode?: Readonly<{ at: string }> | null }>

/** Whether the work's latest episode came out in the last three days. */
export function isFresh({ latestEpisode }: WithLatest, now = Date.now()): boolean {
  const at = toTimestamp(latestEpisode?.at)
  return at !== null && now - at < THREE_DAYS_MS
}
