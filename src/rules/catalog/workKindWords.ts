import type { Phrase } from '../phrase'

/** Labels of the kinds of works that a creator can choose from. */
export const WORK_KIND_WORDS = {
  series: {
    en: 'Series',
    ko: '시리즈',
    ja: 'シリーズ',
    'zh-Hant': '影集',
    'zh-Hans': '剧集',
    pt: 'Série',
    es: 'Serie',
  },
  film: {
    en: 'Film',
    ko: '영화',
    ja: '映画',
    'zh-Hant': '電影',
    'zh-Hans': '电影',
    pt: 'Filme',
    es: 'Película',
  },
} satisfies Record<string, Phrase>
