/*
 * Shows artwork, brand marks, coins and avatars, followed by the loading skeletons. `Pictures`
 * takes its images from four catalog works and renders before they arrive, with missing addresses
 * in their place. `Waits` plays the change from skeleton to content with a timer. The skeletons
 * after it stay on screen for good, since no data replaces them.
 */
import { useState, type ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { appRadius, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { ArtworkHold } from '@/design/artwork/ArtworkHold'
import { Brand } from '@/design/brand/Brand'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KAvatar } from '@/design/kit/KAvatar'
import { KButton } from '@/design/kit/KButton'
import { KThumb } from '@/design/kit/KThumb'
import { Picture } from '@/design/pieces/Picture'
import { ChannelPageSkeleton } from '@/design/skeleton/ChannelPageSkeleton'
import { ChannelRowsSkeleton } from '@/design/skeleton/ChannelRowsSkeleton'
import { ClipGridSkeleton } from '@/design/skeleton/ClipGridSkeleton'
import { HomeSkeleton } from '@/design/skeleton/HomeSkeleton'
import { LibrarySkeleton } from '@/design/skeleton/LibrarySkeleton'
import { PackRowsSkeleton } from '@/design/skeleton/PackRowsSkeleton'
import { PlayerSkeleton } from '@/design/skeleton/PlayerSkeleton'
import { PosterGridSkeleton } from '@/design/skeleton/PosterGridSkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { ShelfSkeleton } from '@/design/skeleton/ShelfSkeleton'
import { SkeletonGroup } from '@/design/skeleton/SkeletonGroup'
import { web } from '@/design/theme'
import { GallerySection, Row } from './kit'

function Pictures() {
  // Four works are enough for the indexes 0 to 3 used below. The locale is fixed, so the pictures
  // do not depend on the language of the viewer.
  const { data } = useRead<'catalog'>('/api/catalog?locale=en&limit=4')
  // Passed to `ArtworkHold`, which wraps the first shelf alone; the thumbnails, the avatar and the
  // large picture lie outside it.
  const [held, setHeld] = useState(false)
  // The fallback keeps `map` and the indexing below working while the request runs or if it brings
  // no data.
  const works = data?.works ?? []
  const posters = works.map(work => work.posterUrl)
  // The default applies to undefined, which is what an empty list gives. `posters[1] ?? null` does
  // the same for the second artwork, while the thumbnails take `posters[2]` and `posters[3]` as
  // they come, undefined included.
  const [first = null] = posters
  return (
    <GallerySection name="Pictures">
      <ArtworkHold value={held}>
        <View style={styles.shelf}>
          <Artwork uri={first} style={styles.poster} />
          <Artwork uri={posters[1] ?? null} style={styles.poster} instant />
          <Artwork uri={first} style={styles.poster} blurRadius={16} />
          <Artwork uri={null} style={styles.poster} />
        </View>
      </ArtworkHold>
      <Row>
        <KButton size="s" onPress={() => setHeld(!held)}>
          {held ? 'Load again' : 'Hold back'}
        </KButton>
      </Row>
      <View style={styles.shelf}>
        <KThumb ratio="poster" image={posters[2]} time="12:40" progress={0.4} layout={styles.thumb} />
        <KThumb ratio="poster" image={posters[3]} ageLabel="Adults only" layout={styles.thumb} />
        <KAvatar name="Mina" imageUrl={first} size={80} />
      </View>
      <Picture uri={works[0]?.heroUrl ?? null} />
    </GallerySection>
  )
}

/**
 * The names are the React keys of two rows. Using them in both is fine, as keys must differ only
 * among siblings, but a name repeated in this list would clash.
 */
const NAMES = ['Mina', 'Jun', 'Harbour Films', 'Moonwell', 'Odd Socks', '하늘']

/**
 * The two rows of avatars differ in `tone` alone, so the same name can be compared in both. The
 * coins leave out size or colour in places to show the defaults.
 */
const CoinsAndNames = () => (
  <GallerySection name="Coins and names">
    <Row>
      <Brand />
      <Brand home />
    </Row>
    <Row>
      <CoinGlyph size={13} />
      <CoinGlyph />
      <CoinGlyph size={24} color={web.text1} />
      <CoinGlyph size={48} />
    </Row>
    <Row>
      {NAMES.map(name => (
        <KAvatar key={name} name={name} size={40} />
      ))}
    </Row>
    <Row>
      {NAMES.map(name => (
        <KAvatar key={name} name={name} size={40} tone="tint" />
      ))}
    </Row>
  </GallerySection>
)

function Waits() {
  // Starts as true, so the content is there at first and the skeleton appears after a press.
  const [ready, setReady] = useState(true)
  // Goes back to the skeleton and returns to the content 1.5 seconds later. The button is disabled
  // while `ready` is false, so a second timer cannot start before the first has fired.
  function load() {
    setReady(false)
    setTimeout(() => setReady(true), 1500)
  }
  return (
    <GallerySection name="Arrival">
      <Row>
        <KButton size="s" disabled={!ready} onPress={load}>
          Load again
        </KButton>
      </Row>
      <Reveal ready={ready} skeleton={<RowsSkeleton count={1} padded={false} />}>
        <Text style={styles.text}>Content that was waited for fades in.</Text>
      </Reveal>
    </GallerySection>
  )
}

/**
 * Gives a skeleton its own section and wraps it in a `SkeletonGroup` with the label "Loading".
 * Several children share one group, as the three variants under "Rows" do.
 */
const Skeleton = ({ name, children }: { name: string; children: ReactNode }) => (
  <GallerySection name={name}>
    <SkeletonGroup label="Loading">{children}</SkeletonGroup>
  </GallerySection>
)

/**
 * Skeletons that accept `padded` get false here, because they already sit inside a section instead
 * of filling a page. "Rows" also varies the thumbnail: the default, 40, and 0 for rows without
 * one.
 */
export default function PicturesAndSkeletons() {
  return (
    <>
      <Pictures />
      <CoinsAndNames />
      <Waits />
      <Skeleton name="Home">
        <HomeSkeleton padded={false} />
      </Skeleton>
      <Skeleton name="Shelf">
        <ShelfSkeleton padded={false} card={{ width: 220, ratio: 9 / 16 }} />
      </Skeleton>
      <Skeleton name="Poster grid">
        <PosterGridSkeleton padded={false} />
      </Skeleton>
      <Skeleton name="Rows">
        <RowsSkeleton padded={false} />
        <RowsSkeleton padded={false} thumb={40} count={2} />
        <RowsSkeleton padded={false} thumb={0} count={2} />
      </Skeleton>
      <Skeleton name="Channels">
        <ChannelRowsSkeleton padded={false} />
      </Skeleton>
      <Skeleton name="Channel">
        <ChannelPageSkeleton padded={false} />
      </Skeleton>
      <Skeleton name="Shorts">
        <ClipGridSkeleton />
      </Skeleton>
      <Skeleton name="Coin packs">
        <PackRowsSkeleton />
      </Skeleton>
      <Skeleton name="Player">
        <PlayerSkeleton />
      </Skeleton>
      <Skeleton name="Collection">
        <LibrarySkeleton />
      </Skeleton>
    </>
  )
}

/**
 * `poster` is 84 by 126, a ratio of 2 to 3. Its fixed size keeps the shelf in place while an
 * artwork is held back or has no address.
 */
const styles = StyleSheet.create({
  shelf: { flexDirection: 'row', gap: 8 },
  poster: { width: 84, height: 126, borderRadius: appRadius.media },
  thumb: { width: 112 },
  text: { ...appText.body, color: web.text1 },
})
