import { StyleSheet, View } from 'react-native'
import type { LoadResult } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { PublicWorkVideo, WorkDetail } from '@/contract/works'
import { appSpace } from '@/design/appStyles'
import { goTo } from '@/design/navigation/goTo'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { ClipGridSkeleton } from '@/design/skeleton/ClipGridSkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { useColumnWidth } from '@/design/useColumnWidth'
import { contentThumbnail } from '@/rules/episodes/ageLock'
import { SHORTS_GRID, videoCardWidth } from '@/rules/catalog/videoGrid'
import { shortVideoPath } from '@/rules/catalog/workPaths'
import { workWords } from '@/rules/catalog/workWords'
import { phrase } from '@/rules/phrase'
import { VideoTile } from './VideoTile'

interface ShortsPanelProps {
  work: WorkDetail['work']
  /** Null until the shorts have loaded. */
  shorts: readonly PublicWorkVideo[] | null
  /** Load state of the shorts; null for a draft, which loads nothing. */
  read: LoadResult<unknown> | null
  /** Shown for shorts that have no picture of their own. */
  poster: string | null
}

export function ShortsPanel({ work, shorts, read, poster }: ShortsPanelProps) {
  const { locale } = useVorda()
  const isDraft = read === null
  const width = videoCardWidth(SHORTS_GRID, useColumnWidth())
  return (
    <View>
      {read && (
        <LoadState
          state={read}
          skeleton={!shorts && <ClipGridSkeleton count={6} columns={3} ratio={16 / 9} gap={appSpace.card} />}
        />
      )}
      <Reveal ready={shorts !== null}>
        <View style={styles.grid}>
          {shorts?.map(short => (
            <VideoTile
              key={short.id}
              ratio="short"
              title={short.title}
              // Creators see the pictures of their own drafts even when viewers must verify their age.
              image={isDraft ? short.thumbnailUrl || poster : contentThumbnail(short, work.rating, poster)}
              seconds={short.durationSeconds}
              width={width}
              disabled={isDraft}
              onPress={() => goTo(shortVideoPath(short, work))}
            />
          ))}
        </View>
      </Reveal>
      {shorts?.length === 0 && (
        <EmptyShowcase art="shorts" title={phrase(workWords.noShorts, locale)}>
          {phrase(workWords.shortsWillCome, locale)}
        </EmptyShowcase>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: SHORTS_GRID.gap,
    rowGap: SHORTS_GRID.rowGap,
  },
})
