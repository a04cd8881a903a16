import type { CatalogRanking } from '@/contract/catalog'
import type { TextInEveryLanguage } from '@/rules/episodes/episodeNames'

const THIS_WEEK: TextInEveryLanguage = [
  'Most watched this week',
  '이번 주 가장 많이 본 작품',
  '今週いちばん見られている作品',
  {
    'zh-Hant': '本週最多人看',
    'zh-Hans': '本周最多人看',
    pt: 'As mais vistas da semana',
    es: 'Lo más visto de la semana',
  },
]

const NOW: TextInEveryLanguage = [
  'Most watched now',
  '지금 가장 많이 보는 작품',
  'いまいちばん見られている作品',
  {
    'zh-Hant': '現在最多人看',
    'zh-Hans': '现在最多人看',
    pt: 'As mais vistas agora',
    es: 'Lo más visto ahora',
  },
]

const NEW: TextInEveryLanguage = [
  'New on VORDA',
  'VORDA 신작',
  'VORDAの新着',
  {
    'zh-Hant': 'VORDA 新上線',
    'zh-Hans': 'VORDA 新上线',
    pt: 'Novidades no VORDA',
    es: 'Novedades en VORDA',
  },
]

/** Returns the heading above the works that the search screen shows before anything is typed. */
export function searchPopularHeading(
  period: CatalogRanking['period'] | null,
  ranked: boolean,
): TextInEveryLanguage {
  if (!ranked) return NEW
  return period === 'WEEK' ? THIS_WEEK : NOW
}
