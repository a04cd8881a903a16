import { useWorkDetail } from '@/client/reads'
import type { ResumeItem } from '@/rules/engagement/attendanceArrival'

/**
 * Adds the price of the episode to `resume` once the work has loaded. Loads the work only while `open` is
 * true.
 */
export function useResumeAccess(
  resume: ResumeItem | null,
  workSlug: string | null,
  open: boolean,
): ResumeItem | null {
  const { data } = useWorkDetail(open && resume ? workSlug : null)
  if (!resume || !data) return resume
  const found = [...data.episodes, ...(data.specials ?? [])].find(({ id }) => id === resume.episodeId)
  return found ? { ...resume, access: found.access } : resume
}
