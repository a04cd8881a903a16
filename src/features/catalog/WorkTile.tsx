import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { WorkCard } from '@/contract/workCards'
import { metaLine } from '@/copy/format'
import { Card } from '@/design/pieces/Card'
import { Copy } from '@/design/pieces/Copy'
import { LinkButton } from '@/design/pieces/LinkButton'
import { Picture } from '@/design/pieces/Picture'
import { Title } from '@/design/pieces/Title'
import { WORK_KIND_WORDS } from '@/rules/catalog/workKindWords'
import { episodeTotalLabel } from '@/rules/episodes/episodeTitles'
import type { Phrase } from '@/rules/phrase'

export interface WorkTileProps {
  work: WorkCard
  /** Position of the work in its list. The card doesn't show it. */
  index: number
}

/**
 * A card with a work's picture, title, synopsis and link. The picture is never blurred, so the card isn't for
 * age-locked works. No page uses it yet.
 */
export function WorkTile({ work }: WorkTileProps) {
  const { locale } = useVorda()
  const say = useWords(WORDS)
  const kind = work.kind === 'SERIES' ? say('series') : say('film')
  return (
    <Card>
      <Picture uri={work.heroUrl || work.posterUrl} />
      <Title>{work.title}</Title>
      <Copy muted>{work.synopsis}</Copy>
      <Copy muted>{metaLine([kind, String(work.year), episodeTotalLabel(work.episodeCount, locale)])}</Copy>
      <LinkButton href={`/work/${work.slug}`}>{say('explore')}</LinkButton>
    </Card>
  )
}

const WORDS = {
  ...WORK_KIND_WORDS,
  explore: {
    en: 'Explore story',
    ko: '작품 보기',
    ja: '作品を見る',
    'zh-Hant': '查看作品',
    'zh-Hans': '查看作品',
    pt: 'Ver história',
    es: 'Ver historia',
  },
} satisfies Record<string, Phrase>
