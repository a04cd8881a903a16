import { twoDigits } from '../twoDigits'

/** A length of time as a player shows it: 1:05, or 1:00:05 from an hour on. */
export function clockLabel(duration: number): string {
  const totalSeconds = Number.isFinite(duration) ? Math.max(0, Math.floor(duration)) : 0
  const hours = Math.floor(totalSeconds / 3600)
  const minutes = Math.floor((totalSeconds % 3600) / 60)
  const seconds = twoDigits(totalSeconds % 60)
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${seconds}` : `${minutes}:${seconds}`
}
