import type { DraftVideo } from '@/contract/workDrafts'

const SPECIAL = 'special:'

type ShortLink = Readonly<Partial<Pick<DraftVideo, 'episodeId' | 'specialId'>>>

export const shortSpecialValue = (specialId: string): string => SPECIAL + specialId

/** The episode or special that a short links to, as the value of a select field. Empty for none. */
export const shortRelatedValue = ({ episodeId, specialId }: ShortLink): string =>
  specialId ? shortSpecialValue(specialId) : (episodeId ?? '')

export const shortRelatedFields = (value: string): { episodeId: string | null; specialId: string | null } =>
  value.startsWith(SPECIAL)
    ? { episodeId: null, specialId: value.slice(SPECIAL.length) || null }
    : { episodeId: value || null, specialId: null }

type LinkedVideo = Readonly<Pick<DraftVideo, 'kind' | 'id' | 'specialId'>>

/** Removes links to specials that no longer exist. Returns the same list if it has no such links. */
export function keepSpecialLinks<Video extends LinkedVideo>(videos: Video[]): Video[] {
  const specials = new Set(videos.flatMap(({ kind, id }) => (kind === 'SPECIAL' && id ? id : [])))
  const isStale = ({ kind, specialId }: Video) =>
    Boolean(specialId) && (kind !== 'CLIP' || !specials.has(specialId ?? ''))
  return videos.some(isStale)
    ? videos.map(video => (isStale(video) ? { ...video, specialId: null } : video))
    : videos
}
