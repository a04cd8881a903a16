import type { UiLocale } from '@/copy/locales'
import type { SpecialKind } from '@/contract/envelope'
import type { Episode, WorkSpecial } from '@/contract/works'
import { episodeLabel, specialKindLabel } from './episodeNames'

type OrderedEpisode = Readonly<Pick<Episode, 'id' | 'number'>>
type OrderedSpecial = Readonly<Pick<WorkSpecial, 'afterEpisodeId' | 'specialOrdinal'>>

type WatchOrderEntry<E = Episode, S = WorkSpecial> =
  Readonly<{ special: false; item: E }> | Readonly<{ special: true; item: S; after: E }>

const byOrdinal = <S extends OrderedSpecial>(specials: readonly S[]) =>
  [...specials].sort((a, b) => a.specialOrdinal - b.specialOrdinal)

/** Groups specials by the id of the episode that they follow. */
export function placedSpecials<S extends OrderedSpecial>(specials: readonly S[]): Map<string, S[]> {
  const byEpisode = new Map<string, S[]>()
  for (const special of byOrdinal(specials)) {
    const { afterEpisodeId } = special
    if (!afterEpisodeId) continue
    const followers = byEpisode.get(afterEpisodeId)
    if (followers) followers.push(special)
    else byEpisode.set(afterEpisodeId, [special])
  }
  return byEpisode
}

/** Returns the trailer, which has the number 0, and the episodes by number, each followed by its specials. */
export function watchOrder<E extends OrderedEpisode, S extends OrderedSpecial>(
  episodes: readonly E[],
  specials: readonly S[] = [],
): WatchOrderEntry<E, S>[] {
  const specialsByEpisode = placedSpecials(specials)
  return [...episodes]
    .sort((a, b) => a.number - b.number)
    .flatMap(episode => [
      { special: false as const, item: episode },
      ...(specialsByEpisode.get(episode.id) ?? []).map(item => ({
        special: true as const,
        item,
        after: episode,
      })),
    ])
}

/** Returns the specials that follow none of the given episodes. */
export function unplacedSpecials<S extends OrderedSpecial>(
  episodes: readonly Readonly<Pick<Episode, 'id'>>[],
  specials: readonly S[] = [],
): S[] {
  const ids = new Set(episodes.map(episode => episode.id))
  return byOrdinal(specials.filter(({ afterEpisodeId }) => !afterEpisodeId || !ids.has(afterEpisodeId)))
}

/** The fields of an episode or special that determine its name. */
export type EpisodeOrSpecial = Readonly<{ number: number }> | Readonly<{ specialKind: SpecialKind }>

export const isWorkSpecial = <Item extends object>(
  item: Item,
): item is Extract<Item, { specialKind: SpecialKind }> => 'specialKind' in item

export const watchItemLabel = (item: EpisodeOrSpecial, locale: UiLocale): string =>
  isWorkSpecial(item) ? specialKindLabel(item.specialKind, locale) : episodeLabel(item.number, locale)

/**
 * Returns an episode's title. For trailers and specials, the kind comes first, such as "Trailer · The storm".
 */
export function watchItemTitle(
  item: EpisodeOrSpecial & Readonly<{ title: string }>,
  locale: UiLocale,
): string {
  const title = item.title.trim()
  const label = watchItemLabel(item, locale)
  if (!title) return label
  const isTrailerOrSpecial = isWorkSpecial(item) || item.number === 0
  return isTrailerOrSpecial ? `${label} · ${title}` : title
}

const compact = (text: string) => text.replace(/\s+/g, '').toLowerCase()

/**
 * Returns whether a title already starts with the episode's name. "Episode 12" does not start with "Episode
 * 1".
 */
function startsWithLabel(title: string, label: string): boolean {
  const [compactTitle, compactLabel] = [compact(title), compact(label)]
  return compactTitle.startsWith(compactLabel) && !/^[0-9]/.test(compactTitle.slice(compactLabel.length))
}

export function numberedEpisodeTitle(number: number, title: string, locale: UiLocale): string {
  const label = episodeLabel(number, locale)
  const trimmedTitle = title.trim()
  if (!trimmedTitle) return label
  return startsWithLabel(trimmedTitle, label) ? trimmedTitle : `${label} · ${trimmedTitle}`
}
