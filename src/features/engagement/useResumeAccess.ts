import { useWorkDetail } from '@/client/reads'
import type { ResumeItem } from '@/rules/engagement/attendanceArrival'

/**
 * Adds the viewer's access to the episode, which includes its price, to `resume`. Loads the work for this
 * only while `open` is true.
 */
export function useResumeAccess(
  resume: ResumeItem | null,
  workSlug: string | null,
  open: boolean,
): ResumeItem | null {
  const { data } = useWorkDetail(open && resume ? workSlug : null)
  if (!resume || !data) return resume
  const episode = [...data.episodes, ...(data.specials ?? [])].find(({ id }) => id === resume.episodeId)
  return episode ? { ...resume, access: episode.access } : resume
}
