import type { DraftVideo } from '@/contract/workDrafts'

const SPECIAL = 'special:'

type ShortLink = Readonly<Partial<Pick<DraftVideo, 'episodeId' | 'specialId'>>>

/**
 * The value of a special in the select field of a short. The prefix distinguishes it from an episode's id.
 */
export const shortSpecialValue = (specialId: string): string => SPECIAL + specialId

/** The episode or special that a short links to, as the value of a select field. Empty for none. */
export const shortRelatedValue = ({ episodeId, specialId }: ShortLink): string =>
  specialId ? shortSpecialValue(specialId) : (episodeId ?? '')

/** Turns a value from `shortRelatedValue` back into the fields of the short. */
export const shortRelatedFields = (value: string): { episodeId: string | null; specialId: string | null } =>
  value.startsWith(SPECIAL)
    ? { episodeId: null, specialId: value.slice(SPECIAL.length) || null }
    : { episodeId: value || null, specialId: null }

type LinkedVideo = Readonly<Pick<DraftVideo, 'kind' | 'id' | 'specialId'>>

/**
 * Keeps a link to a special only if it is the link of a short (`CLIP`) and the special is in the list.
 * Returns the same list if no link has to be removed.
 */
export function keepSpecialLinks<Video extends LinkedVideo>(videos: Video[]): Video[] {
  const specials = new Set(videos.flatMap(({ kind, id }) => (kind === 'SPECIAL' && id ? id : [])))
  const isStale = ({ kind, specialId }: Video) =>
    Boolean(specialId) && (kind !== 'CLIP' || !specials.has(specialId ?? ''))
  return videos.some(isStale)
    ? videos.map(video => (isStale(video) ? { ...video, specialId: null } : video))
    : videos
}
