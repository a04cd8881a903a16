import { StyleSheet, View } from 'react-native'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import { formatCount } from '@/copy/format'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { PosterGridSkeleton } from '@/design/skeleton/PosterGridSkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { theme } from '@/design/theme'
import { useColumnWidth } from '@/design/useColumnWidth'
import { useLargeScreen } from '@/design/useLargeScreen'
import { PosterCard, type PosterWork } from '@/features/catalog/PosterCard'
import { channelWords } from '@/rules/channels/channelWords'
import { EPISODE_COUNT } from '@/rules/episodes/episodeTitles'
import { phrase } from '@/rules/phrase'
import { creatorCenterPath, ChannelSection, StudioAction } from '../ChannelSection'

const GAP = theme.space[12]

/** Returns the number of posters per row. */
const useColumns = () => (useLargeScreen() ? 4 : 2)

export function PosterGrid({ works }: { works: readonly PosterWork[] }) {
  const { locale } = useVorda()
  const columns = useColumns()
  const width = (useColumnWidth() - (columns - 1) * GAP) / columns
  return (
    <View style={styles.grid}>
      {works.map(work => (
        <PosterCard
          key={work.id}
          work={work}
          width={width}
          meta={work.episodeCount >= 1 ? formatCount(work.episodeCount, EPISODE_COUNT, locale) : undefined}
        />
      ))}
    </View>
  )
}

export function AllSeries({ channel }: { channel: CreatorDetail }) {
  const { locale } = useVorda()
  const columns = useColumns()
  const id = encodeURIComponent(channel.id)
  const series = usePages<'catalog'>(
    start => `/api/catalog?channelId=${id}&limit=20&offset=${start}&locale=${locale}`,
  )
  const { rows, complete, more: loadMore } = series
  if (complete && rows.length === 0) return <EmptySeries channel={channel} />
  return (
    <ChannelSection first title={message(locale, 'myChannel.allSeries')}>
      <Reveal ready={rows.length > 0}>
        <PosterGrid works={rows} />
      </Reveal>
      <LoadState
        state={[series, series.next]}
        skeleton={rows.length === 0 ? <PosterGridSkeleton columns={columns} padded={false} /> : undefined}
      />
      {loadMore && (
        <KButton size="s" onPress={loadMore} layout={styles.more}>
          {message(locale, 'channel.moreSeries')}
        </KButton>
      )}
    </ChannelSection>
  )
}

export function EmptySeries({ channel }: { channel: CreatorDetail }) {
  const { locale } = useVorda()
  // Null when the viewer can't edit the channel.
  const centerPath = creatorCenterPath(channel)
  return (
    <EmptyShowcase
      art="series"
      title={phrase(channelWords.newHome, locale)}
      action={
        centerPath && <StudioAction href={centerPath} label={phrase(channelWords.createSeries, locale)} />
      }
    >
      {phrase(channelWords.noSeries, locale, { name: channel.name })}
    </EmptyShowcase>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, rowGap: theme.space[20] },
  more: { alignSelf: 'center' },
})
