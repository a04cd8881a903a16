import { formatDate } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { releaseDatePending } from '@/contract/releaseDate'

const TITLE: Phrase = {
  en: 'Coming soon',
  ko: '공개 예정',
  ja: '近日公開',
  'zh-Hant': '即將上線',
  'zh-Hans': '即将上线',
  pt: 'Em breve',
  es: 'Próximamente',
}

const NO_DATE: Phrase = {
  en: 'Release date to be announced',
  ko: '공개일 미정',
  ja: '公開日は未定です',
  'zh-Hant': '上線日期待公布',
  'zh-Hans': '上线日期待公布',
  pt: 'Data de lançamento a confirmar',
  es: 'Fecha de estreno por anunciar',
}

const INVITATION: Phrase = {
  en: 'Leave a comment while you wait for the premiere.',
  ko: '공개를 기다리며 댓글을 남겨 보세요.',
  ja: '公開までの間、コメントを残してみませんか。',
  'zh-Hant': '等待首播時，先來留言吧。',
  'zh-Hans': '等待首播时，先来评论吧。',
  pt: 'Deixe um comentário enquanto espera a estreia.',
  es: 'Deja un comentario mientras esperas el estreno.',
}

const DATE_AND_TIME: Intl.DateTimeFormatOptions = {
  year: 'numeric',
  month: 'short',
  day: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
  timeZoneName: 'short',
}

/** Returns the texts that replace the player until an episode is released. */
export function scheduledEpisodeCopy(locale: UiLocale, releaseAt: string | null | undefined) {
  const date = releaseDatePending(releaseAt) ? '' : formatDate(releaseAt, locale, DATE_AND_TIME)
  return {
    title: phrase(TITLE, locale),
    date: date || phrase(NO_DATE, locale),
    invitation: phrase(INVITATION, locale),
  }
}
