import { useVorda } from '@/client/useVorda'
import type { WorkCard } from '@/contract/workCards'
import { metaLine } from '@/copy/format'
import { Card } from '@/design/pieces/Card'
import { Copy } from '@/design/pieces/Copy'
import { Nav } from '@/design/pieces/Nav'
import { Picture } from '@/design/pieces/Picture'
import { Title } from '@/design/pieces/Title'
import { episodeTotalLabel } from '@/rules/episodes/episodeTitles'

export interface WorkTileProps {
  work: WorkCard
  /** Its place in the list. All tiles look alike. */
  index: number
}

/** A work with its synopsis, on a card of its own. */
export function WorkTile({ work }: WorkTileProps) {
  const { locale, t } = useVorda()
  const kind =
    work.kind === 'SERIES'
      ? t('Series', '시리즈', 'シリーズ', {
          'zh-Hant': '影集',
          'zh-Hans': '剧集',
          pt: 'Série',
          es: 'Serie',
        })
      : t('Film', '영화', '映画', { 'zh-Hant': '電影', 'zh-Hans': '电影', pt: 'Filme', es: 'Película' })
  return (
    <Card>
      <Picture uri={work.heroUrl || work.posterUrl} />
      <Title>{work.title}</Title>
      <Copy muted>{work.synopsis}</Copy>
      <Copy muted>{metaLine([kind, String(work.year), episodeTotalLabel(work.episodeCount, locale)])}</Copy>
      <Nav href={`/work/${work.slug}`}>
        {t('Explore story', '작품 보기', '作品を見る', {
          'zh-Hant': '查看作品',
          'zh-Hans': '查看作品',
          pt: 'Ver história',
          es: 'Ver historia',
        })}
      </Nav>
    </Card>
  )
}
