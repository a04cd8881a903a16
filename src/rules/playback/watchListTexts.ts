import { metaLine } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { contentTerm, episodeLabel, nameInSentence } from '@/rules/episodes/episodeNames'
import { isWorkSpecial, watchItemLabel } from '@/rules/episodes/watchOrder'
import { phrase, type Phrase } from '@/rules/phrase'
import { watchListTag } from './watchListTag'
import type { WatchListEntry } from './watchListEntries'

const AFTER: Phrase = {
  en: 'After {episode}',
  ko: '{episode} 다음',
  ja: '{episode}の後',
  'zh-Hant': '接在{episode}之後',
  'zh-Hans': '接在{episode}之后',
  pt: 'Depois do {episode}',
  es: 'Después del {episode}',
}

/**
 * Returns the texts of a row in the list below the player. `spoken` contains everything that the row shows.
 */
export function watchListTexts(entry: WatchListEntry, posts: number, locale: UiLocale) {
  const { item, after } = entry
  const title = item.title.trim()
  if (entry.video) {
    const kind = contentTerm(entry.item.kind === 'TRAILER' ? 'trailer' : 'specials', locale)
    const freeLabel = watchListTag(null, locale).label
    return { title: item.title, label: kind, place: null, spoken: metaLine([kind, title, freeLabel]) }
  }
  const name = watchItemLabel(entry.item, locale)
  const special = isWorkSpecial(entry.item)
  const episode = after && nameInSentence(episodeLabel(after.number, locale), locale)
  const place = episode ? { kind: name, after: phrase(AFTER, locale, { episode }) } : null
  return {
    title: special ? item.title : title || name,
    label: special || !title || title === name ? null : name,
    place,
    spoken: metaLine([
      name,
      title === name ? '' : title,
      posts > 0 && `${message(locale, 'postCopy.posts')} ${posts}`,
      watchListTag(entry.item.access, locale).label,
      place?.after,
    ]),
  }
}
