import type { TextInEveryLanguage } from '@/rules/episodes/episodeNames'
import { keywordLabel } from '@/rules/keywords/keywords'

const NO_MATCH: TextInEveryLanguage = [
  'No stories or channels found',
  '작품이나 채널을 찾지 못했어요',
  '見つかりませんでした',
  {
    'zh-Hant': '找不到作品或頻道',
    'zh-Hans': '找不到作品或频道',
    pt: 'Nenhuma história ou canal encontrado',
    es: 'No se encontraron historias ni canales',
  },
]

/** Returns the title for a search without results. `keywords` is null for a search by title. */
export function noResultsTitle(keywords: readonly string[] | null): TextInEveryLanguage {
  if (!keywords) return NO_MATCH
  const keywordsIn = (locale: 'en' | 'ko' | 'ja') =>
    keywords.map(keyword => `#${keywordLabel(keyword, locale)}`).join(', ')
  const englishKeywords = keywordsIn('en')
  return [
    `No stories with ${englishKeywords} yet.`,
    `${keywordsIn('ko')} 작품은 아직 없어요.`,
    `${keywordsIn('ja')}の作品はまだありません。`,
    {
      'zh-Hant': `還沒有 ${englishKeywords} 的作品。`,
      'zh-Hans': `还没有 ${englishKeywords} 的作品。`,
      pt: `Ainda não há histórias com ${englishKeywords}.`,
      es: `Todavía no hay historias con ${englishKeywords}.`,
    },
  ]
}
