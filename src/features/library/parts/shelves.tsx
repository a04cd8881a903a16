import { ScrollView, StyleSheet, Text, Pressable } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { LibraryItem } from '@/contract/library'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { linkProps } from '@/design/navigation/linkProps'
import { PagePart } from '@/design/skeleton/PagePart'
import { Reveal } from '@/design/skeleton/Reveal'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { ChannelMark } from '@/features/catalog/ChannelMark'
import { PosterCard, type PosterWork } from '@/features/catalog/PosterCard'
import { ResumeCard } from '@/features/catalog/ResumeCard'
import { Shelf } from '@/features/catalog/Shelf'
import { ShelfHead } from '@/features/catalog/ShelfHead'
import { CARD } from '@/features/catalog/useCardSizes'
import { libraryWords } from '@/rules/library/libraryWords'
import { episodeTotalLabel } from '@/rules/episodes/episodeTitles'
import { phrase } from '@/rules/phrase'
import { LibraryEmpty, SectionState } from './SectionState'
import { LibraryShelfSkeleton } from './LibraryShelfSkeleton'
import { isFirstPageLoading, isFullyLoaded, type PagedList } from './usePaged'

type Feed = PagedList<LibraryItem>
type Item<Kind extends LibraryItem['kind']> = Extract<LibraryItem, { kind: Kind }>

const rowsOf = <Kind extends LibraryItem['kind']>(feed: Feed, kind: Kind) =>
  feed.rows.filter((row): row is Item<Kind> => row.kind === kind)

/** The number of rows as text; undefined until all of them are loaded. */
function useRowCount(feed: Feed, rows: readonly unknown[]) {
  const { locale } = useVorda()
  return isFullyLoaded(feed) && rows.length > 0 ? formatNumber(rows.length, locale) : undefined
}

export function FollowingRow({ feed }: { feed: Feed }) {
  const { locale } = useVorda()
  const isLargeText = useLargeText()
  const width = isLargeText ? NAME_WIDTH.large : NAME_WIDTH.usual
  const rows = rowsOf(feed, 'following')
  const total = useRowCount(feed, rows)
  const title = phrase(libraryWords.followedChannels, locale)
  return (
    <PagePart
      ready={!isFirstPageLoading(feed)}
      skeleton={<LibraryShelfSkeleton title={title} cards="channels" />}
    >
      <ShelfHead title={title} sub={total} />
      <Reveal ready={rows.length > 0}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[
            styles.channels,
            // Aligns the first picture with the page's text, although its column is wider.
            { paddingHorizontal: web.gutter - (width - MARK_SIZE) / 2 },
          ]}
        >
          {rows.map(({ id, channel }) => (
            <Pressable
              key={id}
              {...linkProps(`/creator/${channel.slug}`)}
              accessibilityLabel={channel.name}
              style={({ pressed }) => [styles.channel, { width }, pressed && styles.pressed]}
            >
              <ChannelMark name={channel.name} imageUrl={channel.imageUrl} size={MARK_SIZE} />
              <Text numberOfLines={isLargeText ? 2 : 1} style={styles.name}>
                {channel.name}
              </Text>
            </Pressable>
          ))}
        </ScrollView>
      </Reveal>
      <SectionState
        feed={feed}
        moreLabel={phrase(libraryWords.moreChannels, locale)}
        empty={
          <LibraryEmpty
            icon="user"
            title={phrase(libraryWords.noChannels, locale)}
            href="/channels"
            action={message(locale, 'channel.exploreChannels')}
          >
            {phrase(libraryWords.noChannelsHint, locale)}
          </LibraryEmpty>
        }
      />
    </PagePart>
  )
}

export function ContinueShelf({ feed }: { feed: Feed }) {
  const { locale } = useVorda()
  const rows = rowsOf(feed, 'continue')
  const title = message(locale, 'library.continueTitle')
  return (
    <PagePart
      ready={!isFirstPageLoading(feed)}
      skeleton={<LibraryShelfSkeleton title={title} cards="episodes" />}
    >
      {/* With rows, `Shelf` shows the title. */}
      {rows.length === 0 && <ShelfHead title={title} />}
      <Reveal ready={rows.length > 0}>
        <Shelf flush title={title} cardWidth={CARD.episode}>
          {rows.map(row => (
            <ResumeCard key={row.id} row={row} />
          ))}
        </Shelf>
      </Reveal>
      <SectionState
        feed={feed}
        moreLabel={phrase(libraryWords.moreWatched, locale)}
        empty={
          <LibraryEmpty
            icon="play"
            title={message(locale, 'library.continueEmptyTitle')}
            href="/(consumer)"
            action={message(locale, 'library.exploreStories')}
          >
            {message(locale, 'library.continueEmptyBody')}
          </LibraryEmpty>
        }
      />
    </PagePart>
  )
}

function SavedCard({ work }: { work: PosterWork }) {
  const { locale } = useVorda()
  return (
    <PosterCard accessibilityRole="link" work={work} meta={episodeTotalLabel(work.episodeCount, locale)} />
  )
}

export function SavedShelf({ feed }: { feed: Feed }) {
  const { locale } = useVorda()
  const rows = rowsOf(feed, 'saved')
  const total = useRowCount(feed, rows)
  const title = message(locale, 'library.savedTitle')
  return (
    <PagePart
      ready={!isFirstPageLoading(feed)}
      skeleton={<LibraryShelfSkeleton title={title} cards="posters" />}
    >
      {/* With rows, `Shelf` shows the title. */}
      {rows.length === 0 && <ShelfHead title={title} />}
      <Reveal ready={rows.length > 0}>
        <Shelf flush title={title} sub={total} cardWidth={CARD.poster}>
          {rows.map(({ id, work }) => (
            <SavedCard key={id} work={work} />
          ))}
        </Shelf>
      </Reveal>
      <SectionState
        feed={feed}
        moreLabel={phrase(libraryWords.moreSaved, locale)}
        empty={
          <LibraryEmpty
            icon="library"
            title={phrase(libraryWords.noSaved, locale)}
            href="/(consumer)?view=genre"
            action={message(locale, 'library.exploreStories')}
          >
            {phrase(libraryWords.noSavedHint, locale)}
          </LibraryEmpty>
        }
      />
    </PagePart>
  )
}

const MARK_SIZE = 64
/**
 * The width of a channel's name. It may be wider than the picture above it, but must not reach past the
 * screen's edge.
 */
const NAME_WIDTH = { usual: 76, large: MARK_SIZE + 2 * web.gutter }

const styles = StyleSheet.create({
  channels: { gap: theme.space[12] },
  channel: { alignItems: 'center', gap: appSpace.caption },
  pressed: { opacity: 0.6 },
  name: { ...appText.caption, color: web.text2, textAlign: 'center' },
})
