import { coreUiLocale, type CoreUiLocale, type UiLocale } from '@/copy/locales'

export const STUDIO_GENRES: readonly string[] = [
  'Romance',
  'BL',
  'GL',
  'Thriller',
  'Fantasy',
  'Comedy',
  'Drama',
  'Mystery',
  'Action',
  'Horror',
  'Sci-fi',
  'Slice of life',
  'Historical',
  'East Asian historical',
  'Documentary',
]

/**
 * Translated genre names, by English name. A genre without translations, such as BL, has the same name in all
 * languages.
 */
const GENRE_LABELS: Readonly<Record<string, Readonly<Partial<Record<CoreUiLocale, string>>>>> = {
  Romance: {
    ko: '로맨스',
    ja: 'ロマンス',
    'zh-Hant': '愛情',
    'zh-Hans': '爱情',
    pt: 'Romance',
    es: 'Romance',
  },
  Thriller: {
    ko: '스릴러',
    ja: 'スリラー',
    'zh-Hant': '驚悚',
    'zh-Hans': '惊悚',
    pt: 'Suspense',
    es: 'Suspenso',
  },
  Fantasy: {
    ko: '판타지',
    ja: 'ファンタジー',
    'zh-Hant': '奇幻',
    'zh-Hans': '奇幻',
    pt: 'Fantasia',
    es: 'Fantasía',
  },
  Comedy: {
    ko: '코미디',
    ja: 'コメディ',
    'zh-Hant': '喜劇',
    'zh-Hans': '喜剧',
    pt: 'Comédia',
    es: 'Comedia',
  },
  Drama: { ko: '드라마', ja: 'ドラマ', 'zh-Hant': '劇情', 'zh-Hans': '剧情', pt: 'Drama', es: 'Drama' },
  Mystery: {
    ko: '미스터리',
    ja: 'ミステリー',
    'zh-Hant': '懸疑',
    'zh-Hans': '悬疑',
    pt: 'Mistério',
    es: 'Misterio',
  },
  Action: { ko: '액션', ja: 'アクション', 'zh-Hant': '動作', 'zh-Hans': '动作', pt: 'Ação', es: 'Acción' },
  Horror: { ko: '호러', ja: 'ホラー', 'zh-Hant': '恐怖', 'zh-Hans': '恐怖', pt: 'Terror', es: 'Terror' },
  'Sci-fi': {
    ko: 'SF',
    ja: 'SF',
    'zh-Hant': '科幻',
    'zh-Hans': '科幻',
    pt: 'Ficção científica',
    es: 'Ciencia ficción',
  },
  'Slice of life': {
    ko: '일상',
    ja: '日常',
    'zh-Hant': '日常',
    'zh-Hans': '日常',
    pt: 'Cotidiano',
    es: 'Vida cotidiana',
  },
  Historical: { ko: '시대극', ja: '歴史', 'zh-Hant': '古裝', 'zh-Hans': '古装', pt: 'Época', es: 'Época' },
  'East Asian historical': {
    ko: '동양풍',
    ja: '東洋風',
    'zh-Hant': '古風',
    'zh-Hans': '古风',
    pt: 'Época do Leste Asiático',
    es: 'Histórico de Asia Oriental',
  },
  Documentary: {
    ko: '다큐멘터리',
    ja: 'ドキュメンタリー',
    'zh-Hant': '紀錄片',
    'zh-Hans': '纪录片',
    pt: 'Documentário',
    es: 'Documental',
  },
  Animation: {
    ko: '애니메이션',
    ja: 'アニメーション',
    'zh-Hant': '動畫',
    'zh-Hans': '动画',
    pt: 'Animação',
    es: 'Animación',
  },
}

/** Maps each name of a genre, in lower case, to its English name. */
const GENRES = new Map<string, string>()
for (const genre of [...STUDIO_GENRES, ...Object.keys(GENRE_LABELS)]) {
  for (const name of [genre, GENRE_LABELS[genre]?.ko, GENRE_LABELS[genre]?.ja]) {
    if (name) GENRES.set(name.toLowerCase(), genre)
  }
}

/** Returns the label of the genre that `text` names. Other texts are returned unchanged. */
export function genreLabel(text: string, locale: UiLocale = 'en'): string {
  const genre = GENRES.get(text.trim().toLowerCase())
  return genre === undefined ? text : (GENRE_LABELS[genre]?.[coreUiLocale(locale)] ?? genre)
}
