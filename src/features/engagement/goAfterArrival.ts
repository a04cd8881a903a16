import { router } from 'expo-router'
import { goTo } from '@/design/navigation/goTo'
import type { ArrivalStep, ResumeItem } from '@/rules/engagement/attendanceArrival'
import { watchPath } from '@/rules/watch/watchPath'

/** Opens the page that was offered to the viewer after the check-in. */
export function goAfterArrival({ cta }: ArrivalStep, resume: ResumeItem | null): void {
  const cameFromEpisode = cta === 'continue-episode' || cta === 'back-to-episode'
  if (cameFromEpisode && router.canGoBack()) router.back()
  else if (cta === 'resume-work' && resume) goTo(watchPath(resume.episodeId))
  else router.dismissTo('/(consumer)')
}
