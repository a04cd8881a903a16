import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import type { Episode } from '@/contract/works'

type Progress = Readonly<Pick<Episode, 'progressSeconds' | 'durationSeconds'>>

type WatchState = 'unwatched' | 'watching' | 'completed'

/** An episode counts as completed one second before its end, because players seldom report the very end. */
export function watchState({ progressSeconds, durationSeconds }: Progress): WatchState {
  if (progressSeconds <= 0) return 'unwatched'
  return progressSeconds >= durationSeconds - 1 ? 'completed' : 'watching'
}

/**
 * Returns how much has been watched, in percent. Null at the very start and close to the end, where there is
 * nothing to resume.
 */
export function resumePercentLabel(
  { progressSeconds, durationSeconds }: Progress,
  locale: UiLocale,
): string | null {
  const percent = durationSeconds > 0 ? Math.round((progressSeconds / durationSeconds) * 100) : 0
  return percent >= 1 && percent < 95 ? message(locale, 'work.resumePercent', { percent }) : null
}
