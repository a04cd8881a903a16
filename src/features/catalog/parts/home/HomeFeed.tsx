import type { ReactNode } from 'react'
import { useWindowDimensions } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { ArtworkHold } from '@/design/artwork/ArtworkHold'
import type { HomeContent, HomeShelf } from '@/rules/catalog/homeContent'
import { homeWords } from '@/rules/catalog/homeWords'
import { recentVideoKey } from '@/rules/catalog/recentVideos'
import { phrase } from '@/rules/phrase'
import { EpisodeCard } from '../../EpisodeCard'
import type { UnfinishedVideo } from '../../ResumeCard'
import { Shelf } from '../../Shelf'
import { TOP_CARD_WIDTH, TopCard } from '../../TopCard'
import { CARD } from '../../useCardSizes'
import { CONTINUE_SHELF_HEIGHT, ContinueShelf } from './ContinueShelf'
import { DeferredSection } from './DeferredSection'
import { DeferredSectionQueue } from './DeferredSectionQueue'
import { HomeShorts, SHORTS_SHELF_HEIGHT } from './HomeShorts'
import { KeywordShelf } from './KeywordShelf'
import { Spotlight, spotlightHeight } from './Spotlight'

const MAX_ITEMS = 12
/**
 * The shelves of this many keywords are above the shorts, all others below the editors' pick. A keyword
 * without works also counts, although it has no shelf.
 */
const KEYWORDS_ABOVE_SHORTS = 2

interface HomeFeedProps {
  content: HomeContent
  started: readonly UnfinishedVideo[]
  /** True while the viewer's unfinished videos are loading. */
  waiting: boolean
  /** True while the hero's first picture is loading. The shelves load their pictures after it. */
  deferred: boolean
  refresh: number
  seed: number
  now: Date
}

type Section = [key: string, estimatedHeight: number, content: ReactNode]

/**
 * The shelves below the hero. They are direct children of the page, so that each `DeferredSection` measures
 * its distance from the page's top.
 */
export function HomeFeed({ content, started, waiting, deferred, refresh, seed, now }: HomeFeedProps) {
  const { locale } = useVorda()
  const { width } = useWindowDimensions()
  const { heroes, latest, top, shelves, pick, automaticPick } = content

  const shelfIn = (shelf: HomeShelf): Section[] => {
    const { position, keyword } = shelf.place
    const row = <KeywordShelf {...shelf} seed={seed} now={now} />
    return shelf.works.length > 0 ? [[`${position} ${keyword}`, 286, row]] : []
  }
  const sections: Section[] = []
  if (waiting || started.length > 0) {
    const begun = <ContinueShelf items={started.slice(0, MAX_ITEMS)} waiting={waiting} />
    sections.push(['started', CONTINUE_SHELF_HEIGHT, begun])
  }
  if (latest.length > 0) {
    const newest = (
      <Shelf title={phrase(homeWords.latest, locale)} cardWidth={CARD.episode}>
        {latest.map(({ work, episode }) => (
          <EpisodeCard key={recentVideoKey(episode)} work={work} episode={episode} />
        ))}
      </Shelf>
    )
    sections.push(['latest', 240, newest])
  }
  if (top.length > 0) {
    const ranked = (
      <Shelf title={phrase(homeWords.top, locale)} cardWidth={TOP_CARD_WIDTH}>
        {top.map((work, index) => (
          <TopCard key={work.id} rank={index + 1} work={work} />
        ))}
      </Shelf>
    )
    sections.push(['top', 222, ranked])
  }
  sections.push(...shelves.slice(0, KEYWORDS_ABOVE_SHORTS).flatMap(shelfIn))
  sections.push(['shorts', SHORTS_SHELF_HEIGHT, <HomeShorts key="shorts" refresh={refresh} />])
  if (pick) {
    const picked = <Spotlight slug={pick} fallback={automaticPick} refresh={refresh} />
    sections.push([`pick ${pick}`, spotlightHeight(width), picked])
  }
  sections.push(...shelves.slice(KEYWORDS_ABOVE_SHORTS).flatMap(shelfIn))

  return (
    <ArtworkHold value={deferred}>
      {sections.map(([key, estimatedHeight, section], index) => (
        <DeferredSection key={key} place={heroes.length > 0 ? index : 0} estimatedHeight={estimatedHeight}>
          {section}
        </DeferredSection>
      ))}
      <DeferredSectionQueue sections={sections.length} />
    </ArtworkHold>
  )
}
