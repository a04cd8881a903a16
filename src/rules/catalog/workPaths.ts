import type { Access } from '@/contract/works'
import { contentAgeLocked } from '@/rules/episodes/ageLock'
import { watchPath } from '../watch/watchPath'

type Video = Readonly<{ id: string; ageLocked?: boolean; adult?: boolean; access?: Pick<Access, 'reason'> }>
type Work = Readonly<{ slug: string; rating?: string }>

/** What is for adults leads past the proof of age first. */
const guarded = (video: Video, { rating = '' }: Work, path: string) =>
  contentAgeLocked(video, rating) ? `/verify-age?next=${encodeURIComponent(path)}` : path

/** Where a trailer or a special video plays. */
export const videoPath = (video: Video, work: Work): string =>
  guarded(video, work, `/watch/video/${encodeURIComponent(video.id)}?work=${encodeURIComponent(work.slug)}`)

/** Where a short plays, among those of its work. */
export const shortVideoPath = (short: Video, work: Work): string =>
  guarded(short, work, `/clips/${work.slug}?clip=${encodeURIComponent(short.id)}`)

/** An episode says itself whether it may be watched. */
export const episodePath = ({ id }: Readonly<{ id: string }>): string => watchPath(id)
