import { useWorkDetail } from '@/client/reads'
import type { ResumeItem } from '@/rules/engagement/attendanceArrival'

/** Adds what the episode costs as soon as its work has told. Nothing is read before `open`. */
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
