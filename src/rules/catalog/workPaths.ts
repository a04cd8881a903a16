import type { Access } from '@/contract/works'
import { contentAgeLocked } from '@/rules/episodes/ageLock'
import { watchPath } from '../watch/watchPath'

type Video = Readonly<{ id: string; ageLocked?: boolean; adult?: boolean; access?: Pick<Access, 'reason'> }>
type Work = Readonly<{ slug: string; rating?: string }>

/**
 * Returns `path`. For an age-locked video, returns the path of the age verification instead, which then
 * continues to `path`.
 */
const guarded = (video: Video, { rating = '' }: Work, path: string) =>
  contentAgeLocked(video, rating) ? `/verify-age?next=${encodeURIComponent(path)}` : path

/** Returns the path that plays a trailer or a special video. */
export const videoPath = (video: Video, work: Work): string =>
  guarded(video, work, `/watch/video/${encodeURIComponent(video.id)}?work=${encodeURIComponent(work.slug)}`)

/** Returns the path that plays a short, and then the other shorts of its work. */
export const shortVideoPath = (short: Video, work: Work): string =>
  guarded(short, work, `/clips/${work.slug}?clip=${encodeURIComponent(short.id)}`)

/** Leaves out the age verification, because the watch page checks the episode's access itself. */
export const episodePath = ({ id }: Readonly<{ id: string }>): string => watchPath(id)
