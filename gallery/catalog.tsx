/*
 * Shows the hero, shelves and cards of the catalog with loaded works, next to states built by
 * hand. `CatalogCards` reads up to 60 works in the current locale and hands the same list to
 * `Hero` and `Shelves`. Until there is a list, a skeleton takes the hero's place and the shelves
 * are left out. An empty list counts as a list, so the components that receive it must cope with
 * having no first work. `Shelves` passes its fourth work on to `States`, which varies copies and
 * leaves the loaded work unchanged.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import { appSpace, appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { HomeSkeleton } from '@/design/skeleton/HomeSkeleton'
import { web } from '@/design/theme'
import { ChannelMark } from '@/features/catalog/ChannelMark'
import { ClipCard } from '@/features/catalog/ClipCard'
import { EpisodeCard } from '@/features/catalog/EpisodeCard'
import { HomeHero } from '@/features/catalog/HomeHero'
import { KeywordChips } from '@/features/catalog/KeywordChips'
import { PosterCard } from '@/features/catalog/PosterCard'
import { ResumeCard, type UnfinishedVideo } from '@/features/catalog/ResumeCard'
import { Shelf } from '@/features/catalog/Shelf'
import { ShelfHead } from '@/features/catalog/ShelfHead'
import { TopCard } from '@/features/catalog/TopCard'
import { recentVideoKey, recentVideos } from '@/rules/catalog/recentVideos'
import { GallerySection, Row } from './kit'

/**
 * Spread this after a work, because the later spread wins: `{ ...work, ...NO_PICTURES }` replaces
 * both addresses, while the opposite order would keep the work's own pictures.
 */
const NO_PICTURES = { posterUrl: '', heroUrl: '' }

function Hero({ works }: { works: readonly CatalogWorkCard[] }) {
  // Upper limit for the number of works in the hero. `slice` stops at the end of the list, so with
  // 4 works the buttons 6 and 9 both show 4.
  const [count, setCount] = useState(6)
  // Filled by `HomeHero` through `onArt` and printed under the buttons; null gives the text "No
  // picture".
  const [art, setArt] = useState<string | null>(null)
  const [first] = works
  // Gives the first work an episode to resume. With an empty list `first` is undefined, the `&&`
  // passes that on, and `new Map(undefined)` is simply an empty map.
  const resume = new Map(first && [[first.id, 'e1']])
  return (
    <>
      <HomeHero works={works.slice(0, count)} resume={resume} onArt={setArt} />
      <View style={styles.inset}>
        <Row>
          {[1, 2, 3, 6, 9].map(each => (
            <KButton key={each} size="s" onPress={() => setCount(each)}>
              {each}
            </KButton>
          ))}
        </Row>
        <Text numberOfLines={1} style={styles.note}>
          {art ?? 'No picture'}
        </Text>
      </View>
    </>
  )
}

/** States of a card that the local service's catalog doesn't contain. */
function States({ work }: { work: CatalogWorkCard }) {
  // The initializer function runs on the first render only, so the time stays the same for as long
  // as the component is mounted. A bare `new Date()` in the body would give the cards a different
  // value on each render.
  const [now] = useState(() => new Date().toISOString())
  // Copies the episode with its time set to now, however old the loaded one is. A work without a
  // latest episode keeps its missing value, and then no card here has a recent episode.
  const latestEpisode = work.latestEpisode && { ...work.latestEpisode, at: now }
  // Common starting point of the cards below: rated 15, not locked, with a fresh episode. Each
  // variant overrides just the fields it shows, so "Locked" differs from "Open to adults" in
  // `ageLocked` alone.
  const open = { ...work, rating: '15', ageLocked: false, latestEpisode }
  return (
    <Shelf title="Every state" eyebrow="Posters" sub="Marks, locks and missing pictures">
      <PosterCard key="new" work={open} meta="" />
      <PosterCard key="badge" work={open} badge="Exclusive" meta="With a badge" />
      <PosterCard key="open" work={{ ...open, rating: '19' }} meta="Open to adults" />
      <PosterCard key="locked" work={{ ...open, rating: '19', ageLocked: true }} meta="Locked" />
      <PosterCard key="title" work={{ ...open, ...NO_PICTURES }} meta="No picture" />
      <PosterCard key="plain" work={open} plain />
    </Shelf>
  )
}

/**
 * Builds a row for `ResumeCard` that stands at 40 of 95 seconds, about 42 percent. `changes` is
 * spread last and so wins: `{ seconds: 300 }` gives a position past the end of the 95 seconds, and
 * `{ durationSeconds: 0 }` a video of no known length.
 */
const continued = (work: CatalogWorkCard, changes: Partial<UnfinishedVideo>): UnfinishedVideo => ({
  id: work.id,
  kind: 'continue',
  work,
  episodeId: 'e1',
  episodeTitle: 'Night shift',
  episodeNumber: 3,
  seconds: 40,
  durationSeconds: 95,
  ...changes,
})

/**
 * Leaves the clip without a thumbnail of its own. The shelf fills in the work's `heroUrl` for its
 * regular clips and uses the bare result for the last two, one with the work's pictures and one
 * without.
 */
const clipOf = (work: CatalogWorkCard) => ({
  id: work.id,
  title: 'Only one of them has noticed',
  thumbnailUrl: null,
  work,
})

function Shelves({ works }: { works: readonly CatalogWorkCard[] }) {
  const [first, second, third, fourth] = works
  // Destructuring a short list yields undefined, so fewer than four works hide all shelves,
  // `States` included, while the hero still shows. Past this line the four names are known to be
  // works.
  if (!first || !second || !third || !fourth) return null
  return (
    <View>
      <Shelf title="Continue watching" flush>
        <ResumeCard key="1" row={continued(first, {})} />
        <ResumeCard key="2" row={continued(second, { episodeNumber: null, seconds: 300 })} />
        <ResumeCard key="3" row={continued({ ...third, ...NO_PICTURES }, { durationSeconds: 0 })} />
      </Shelf>
      <Shelf title="Latest episodes">
        {recentVideos(works).map(({ work, episode }) => (
          <EpisodeCard key={recentVideoKey(episode)} work={work} episode={episode} />
        ))}
      </Shelf>
      <Shelf title="Tonight’s binge list">
        {works.slice(0, 10).map((work, index) => (
          <TopCard key={work.id} rank={index + 1} work={work} />
        ))}
      </Shelf>
      <Shelf title="#Reunion" sub="The one who left is knocking again" more="/catalog">
        {works.map(work => (
          <PosterCard key={work.id} work={work} />
        ))}
      </Shelf>
      <Shelf title="Shorts" sub="Swipe until one hooks you, then start at episode 1" more="/catalog">
        {works.map(work => (
          <ClipCard key={work.id} clip={{ ...clipOf(work), thumbnailUrl: work.heroUrl }} />
        ))}
        <ClipCard key="work" clip={clipOf(second)} />
        <ClipCard key="title" clip={clipOf({ ...third, ...NO_PICTURES })} />
      </Shelf>
      <States work={fourth} />
    </View>
  )
}

/** The home page's hero, shelves and cards, with works from the local service. */
export default function CatalogCards() {
  const { locale } = useVorda()
  const works = useRead<'catalog'>(`/api/catalog?locale=${locale}&limit=60`).data?.works
  return (
    <GestureHandlerRootView style={styles.page}>
      {works ? <Hero works={works} /> : <HomeSkeleton />}
      {works && <Shelves works={works} />}
      <View style={styles.inset}>
        <ShelfHead title="A heading alone" gutter={0} />
        <GallerySection name="Channels and keywords">
          <Row>
            {works?.slice(0, 6).map(({ id, channel }) => (
              <ChannelMark key={id} name={channel.name} imageUrl={channel.imageUrl} size={48} />
            ))}
            <ChannelMark name="Harbour Films" />
          </Row>
          <KeywordChips tags={works?.[0]?.tags ?? []} />
        </GallerySection>
      </View>
    </GestureHandlerRootView>
  )
}

/**
 * `page` widens the content by one gutter on both sides, and `inset` adds the same gutter back for
 * what should line up with the rest of the page. With a gutter of 16 that is -16 + 16 = 0, so the
 * two must use the same value.
 */
const styles = StyleSheet.create({
  /** Lets the shelves reach the edges of the screen. */
  page: { marginHorizontal: -web.gutter, gap: appSpace.section },
  inset: { paddingHorizontal: web.gutter, gap: appSpace.card },
  note: { ...appText.caption, color: web.text3 },
})
