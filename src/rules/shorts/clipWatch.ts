import type { TextFunction } from '@/copy/inline'
import type { CoreUiLocale } from '@/copy/locales'
import type { ClipFeedItem } from '@/contract/catalog'
import { episodeLabel, nameInSentence, specialKindLabel } from '../episodes/episodeNames'
import { phrase, type Phrase } from '../phrase'
import { watchPath } from '../watch/watchPath'

const VIEW_STORY: Phrase = {
  en: 'View story',
  ko: '작품 보기',
  ja: '作品を見る',
  'zh-Hant': '查看作品',
  'zh-Hans': '查看作品',
  pt: 'Ver história',
  es: 'Ver historia',
}

const SEE_THIS_STORY: Phrase = {
  en: 'See this story',
  ko: '이 작품 보기',
  ja: 'この作品を見る',
  'zh-Hant': '查看這部作品',
  'zh-Hans': '查看这部作品',
  pt: 'Ver esta história',
  es: 'Ver esta historia',
}

const WATCH_FULL_STORY: Phrase = {
  en: 'Watch full story',
  ko: '본편 보기',
  ja: '本編を見る',
  'zh-Hant': '觀看完整故事',
  'zh-Hans': '观看完整故事',
  pt: 'Assistir à história completa',
  es: 'Ver la historia completa',
}

const WATCH_THIS_STORY: Phrase = {
  en: 'Watch this story',
  ko: '이 작품 재생',
  ja: 'この作品を再生',
  'zh-Hant': '觀看這部作品',
  'zh-Hans': '观看这部作品',
  pt: 'Assistir a esta história',
  es: 'Ver esta historia',
}

const WATCH: Phrase = {
  en: 'Watch {item}',
  ko: '{item} 보기',
  ja: '{item}を見る',
  'zh-Hant': '觀看{item}',
  'zh-Hans': '观看{item}',
  pt: 'Ver {item}',
  es: 'Ver {item}',
}

const WATCH_OF_THIS_STORY: Phrase = {
  en: 'Watch {item} of this story',
  ko: '이 작품의 {item} 보기',
  ja: 'この作品の{item}を見る',
  'zh-Hant': '觀看這部作品的{item}',
  'zh-Hans': '观看这部作品的{item}',
  pt: 'Ver {item} desta história',
  es: 'Ver {item} de esta historia',
}

/**
 * Returns `texts` in the app's language, with `{item}` replaced. Only `t` knows that language, so it gets all
 * translations.
 */
function fillInEachLanguage(
  t: TextFunction,
  texts: Phrase,
  nameIn: (locale: CoreUiLocale) => string = () => '',
): string {
  const text = (locale: CoreUiLocale) => phrase(texts, locale, { item: nameIn(locale) })
  return t(text('en'), text('ko'), text('ja'), {
    'zh-Hant': text('zh-Hant'),
    'zh-Hans': text('zh-Hans'),
    pt: text('pt'),
    es: text('es'),
  })
}

type LinkedClip = Readonly<
  Pick<ClipFeedItem, 'episodeId' | 'watch' | 'special'> & { work: Readonly<{ slug: string }> }
>

/** Returns the episode that a clip links to, or null. `episodeId` is used only when `watch` is missing. */
function watchTarget({ watch, episodeId }: LinkedClip) {
  if (watch !== undefined) return watch
  return episodeId ? { episodeId, number: null } : null
}

type ClipWatchLink = Readonly<{ href: string; label: string; title: string }>

/**
 * Returns the link under a clip. It leads to the clip's special video or episode, or to its work if it has
 * neither.
 */
export function clipWatch(item: LinkedClip, t: TextFunction): ClipWatchLink {
  const { special } = item
  const slug = encodeURIComponent(item.work.slug)
  if (special) {
    const kindIn = (locale: CoreUiLocale) => specialKindLabel(special.specialKind, locale).toLowerCase()
    return {
      href: `/watch/video/${encodeURIComponent(special.videoId)}?work=${slug}`,
      label: fillInEachLanguage(t, WATCH, kindIn),
      title: special.title,
    }
  }
  const target = watchTarget(item)
  if (!target)
    return {
      href: `/work/${slug}`,
      label: fillInEachLanguage(t, VIEW_STORY),
      title: fillInEachLanguage(t, SEE_THIS_STORY),
    }
  const href = watchPath(target.episodeId)
  const { number } = target
  if (number === null)
    return {
      href,
      label: fillInEachLanguage(t, WATCH_FULL_STORY),
      title: fillInEachLanguage(t, WATCH_THIS_STORY),
    }
  const episodeIn = (locale: CoreUiLocale) => nameInSentence(episodeLabel(number, locale), locale)
  return {
    href,
    label: fillInEachLanguage(t, WATCH, episodeIn),
    title: fillInEachLanguage(t, WATCH_OF_THIS_STORY, episodeIn),
  }
}
