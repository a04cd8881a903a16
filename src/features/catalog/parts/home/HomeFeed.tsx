import { useVorda } from '@/client/useVorda'
import { ArtworkHold } from '@/design/artwork/ArtworkHold'
import type { HomeContent } from '@/rules/catalog/homeContent'
import { homeWords } from '@/rules/catalog/homeWords'
import { recentVideoKey } from '@/rules/catalog/recentVideos'
import { phrase } from '@/rules/phrase'
import { EpisodeCard } from '../../EpisodeCard'
import type { ContinueItem } from '../../ResumeCard'
import { Shelf } from '../../Shelf'
import { TopCard } from '../../TopCard'
import { CARD } from '../../useCardSizes'
import { CONTINUE_HEIGHT, ContinueShelf } from './ContinueShelf'
import { DeferredSection } from './DeferredSection'
import { HomeShorts, SHORTS_HEIGHT } from './HomeShorts'
import { KeywordShelf } from './KeywordShelf'
import { Spotlight, SPOTLIGHT_HEIGHT } from './Spotlight'

const MOST_ITEMS = 12
/** So many keyword shelves stand above the shorts; the others follow the editors' pick. */
const FIRST_KEYWORDS = 2

interface HomeFeedProps {
  content: HomeContent
  /** The catalog has answered, be it with a failure. */
  answered: boolean
  started: readonly ContinueItem[]
  /** What the viewer has begun is still being read. */
  waiting: boolean
  /** Keeps the pictures from loading before that of the hero. */
  held: boolean
  refresh: number
  seed: number
  now: Date
}

/** The shelves below the hero. Each is a child of the page itself, which tells it when it comes near. */
export function HomeFeed({ content, answered, started, waiting, held, refresh, seed, now }: HomeFeedProps) {
  const { locale } = useVorda()
  const { latest, top, shelves, pick, automaticPick } = content

  const keywordShelves = shelves.map(
    shelf =>
      shelf.works.length > 0 && (
        <DeferredSection key={`${shelf.place.position} ${shelf.place.keyword}`} estimatedHeight={280}>
          <KeywordShelf {...shelf} seed={seed} now={now} />
        </DeferredSection>
      ),
  )
  return (
    <ArtworkHold value={held}>
      {(waiting || started.length > 0) && (
        <DeferredSection estimatedHeight={CONTINUE_HEIGHT}>
          <ContinueShelf items={started.slice(0, MOST_ITEMS)} waiting={waiting} />
        </DeferredSection>
      )}
      {latest.length > 0 && (
        <DeferredSection estimatedHeight={250}>
          <Shelf title={phrase(homeWords.latest, locale)} cardWidth={CARD.episode}>
            {latest.map(({ work, episode }) => (
              <EpisodeCard key={recentVideoKey(episode)} work={work} episode={episode} />
            ))}
          </Shelf>
        </DeferredSection>
      )}
      {top.length > 0 && (
        <DeferredSection estimatedHeight={220}>
          <Shelf title={phrase(homeWords.top, locale)}>
            {top.map((work, index) => (
              <TopCard key={work.id} rank={index + 1} work={work} />
            ))}
          </Shelf>
        </DeferredSection>
      )}
      {keywordShelves.slice(0, FIRST_KEYWORDS)}
      {answered && (
        <DeferredSection estimatedHeight={SHORTS_HEIGHT}>
          <HomeShorts refresh={refresh} />
        </DeferredSection>
      )}
      {pick && (
        <DeferredSection key={pick} estimatedHeight={SPOTLIGHT_HEIGHT}>
          <Spotlight slug={pick} fallback={automaticPick} refresh={refresh} />
        </DeferredSection>
      )}
      {keywordShelves.slice(FIRST_KEYWORDS)}
    </ArtworkHold>
  )
}
