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

/** Approximate heights of the shelves in points, for their placeholders. */
const KEYWORD_SHELF_HEIGHT = 286
const LATEST_SHELF_HEIGHT = 240
const TOP_SHELF_HEIGHT = 222

interface HomeFeedProps {
  content: HomeContent
  unfinishedVideos: readonly UnfinishedVideo[]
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
export function HomeFeed({
  content,
  unfinishedVideos,
  waiting,
  deferred,
  refresh,
  seed,
  now,
}: HomeFeedProps) {
  const { locale } = useVorda()
  const { width } = useWindowDimensions()
  const { heroes, latest, top, shelves, pick, automaticPick } = content

  const toSections = (shelf: HomeShelf): Section[] => {
    if (shelf.works.length === 0) return []
    const { position, keyword } = shelf.place
    const keywordShelf = <KeywordShelf {...shelf} seed={seed} now={now} />
    return [[`${position} ${keyword}`, KEYWORD_SHELF_HEIGHT, keywordShelf]]
  }
  const sections: Section[] = []
  if (waiting || unfinishedVideos.length > 0) {
    const continueShelf = <ContinueShelf items={unfinishedVideos.slice(0, MAX_ITEMS)} waiting={waiting} />
    sections.push(['started', CONTINUE_SHELF_HEIGHT, continueShelf])
  }
  if (latest.length > 0) {
    const latestShelf = (
      <Shelf title={phrase(homeWords.latest, locale)} cardWidth={CARD.episode}>
        {latest.map(({ work, episode }) => (
          <EpisodeCard key={recentVideoKey(episode)} work={work} episode={episode} />
        ))}
      </Shelf>
    )
    sections.push(['latest', LATEST_SHELF_HEIGHT, latestShelf])
  }
  if (top.length > 0) {
    const topShelf = (
      <Shelf title={phrase(homeWords.top, locale)} cardWidth={TOP_CARD_WIDTH}>
        {top.map((work, index) => (
          <TopCard key={work.id} rank={index + 1} work={work} />
        ))}
      </Shelf>
    )
    sections.push(['top', TOP_SHELF_HEIGHT, topShelf])
  }
  sections.push(...shelves.slice(0, KEYWORDS_ABOVE_SHORTS).flatMap(toSections))
  sections.push(['shorts', SHORTS_SHELF_HEIGHT, <HomeShorts key="shorts" refresh={refresh} />])
  if (pick) {
    const spotlight = <Spotlight slug={pick} fallback={automaticPick} refresh={refresh} />
    sections.push([`pick ${pick}`, spotlightHeight(width), spotlight])
  }
  sections.push(...shelves.slice(KEYWORDS_ABOVE_SHORTS).flatMap(toSections))

  return (
    <ArtworkHold value={deferred}>
      {sections.map(([key, estimatedHeight, section], index) => (
        <DeferredSection
          key={key}
          // Without a hero, more sections are in the window at first, so they don't wait for each other.
          sectionsAbove={heroes.length > 0 ? index : 0}
          estimatedHeight={estimatedHeight}
        >
          {section}
        </DeferredSection>
      ))}
      <DeferredSectionQueue sections={sections.length} />
    </ArtworkHold>
  )
}
