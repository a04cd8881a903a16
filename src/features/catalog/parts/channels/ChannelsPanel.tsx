import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { formatNumber, metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appColumn, appText } from '@/design/appStyles'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { Copy } from '@/design/pieces/Copy'
import { LoadState } from '@/design/pieces/LoadState'
import { ChannelRowsSkeleton } from '@/design/skeleton/ChannelRowsSkeleton'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { screenReader } from '@/platform/screenReader'
import { channelListAction } from '@/rules/channels/channelPages'
import { channelSearchHref, type ChannelSort } from '@/rules/channels/channelSort'
import { ChannelSortChips } from '../../ChannelSortChips'
import { CompactChannelRow } from '../../CompactChannelRow'
import { useHomeChannels } from '../../useHomeChannels'
import { ChannelListFooter } from '../ChannelListFooter'
import { FollowedEpisodeRail } from './FollowedEpisodeRail'

interface ChannelsPanelProps {
  sort: ChannelSort
  onSort: (sort: ChannelSort) => void
  /** A changed number reloads the new episodes. */
  refresh?: number
}

/** All channels, below the new episodes of those that the viewer follows. */
export function ChannelsPanel({ sort, onSort, refresh = 0 }: ChannelsPanelProps) {
  const { viewer, locale } = useVorda()
  const titleLines = useTitleLines(1)
  const list = useHomeChannels(sort)
  const { rows, lastPage, next } = list
  const key = [locale, viewer?.id, sort].join()
  const loading = list.loading || next.loading
  const error = list.error ?? next.error
  const total = lastPage?.total ?? 0
  const shownChannels = rows.filter(({ workCount }) => workCount > 0)
  const format = (value: number) => formatNumber(value, locale)

  // Set to the list's `key` when the viewer presses the button below the list, so that screen readers
  // announce the result once it has loaded.
  const keyToAnnounce = useRef<string | null>(null)
  const announce = useEffectEvent((result: Parameters<typeof channelListAction>[0]) => {
    if (result.error) return screenReader.announce(message(locale, 'channels.loadFailed'))
    const action = channelListAction(result, rows.length)
    // With hidden channels, "All channels shown" would contradict the announced numbers.
    const isComplete = action === null && shownChannels.length === total
    screenReader.announce(
      metaLine([
        message(locale, 'channels.progress', { shown: format(shownChannels.length), total: format(total) }),
        action === 'refresh' && message(locale, 'channels.changed'),
        isComplete && message(locale, 'channels.end'),
      ]),
    )
  })
  useEffect(() => {
    if (loading || keyToAnnounce.current === null) return
    if (keyToAnnounce.current === key) announce({ lastPage, error })
    keyToAnnounce.current = null
  }, [loading, key, lastPage, error])

  return (
    <View style={styles.panel}>
      <FollowedEpisodeRail refresh={refresh} />
      <View style={styles.list}>
        <View style={styles.head}>
          <Text accessibilityRole="header" numberOfLines={titleLines} style={styles.title}>
            {message(locale, 'channels.allTitle', { total: format(total) })}
          </Text>
          <KLinkButton size="s" variant="primary" href={channelSearchHref(sort)}>
            {message(locale, 'channels.searchAll')}
          </KLinkButton>
        </View>
        <ChannelSortChips sort={sort} onSort={onSort} />
        {!lastPage && <LoadState state={list} skeleton={<ChannelRowsSkeleton padded={false} />} />}
        <View>
          {shownChannels.map(channel => (
            <CompactChannelRow key={channel.id} channel={channel} />
          ))}
        </View>
        {lastPage && (
          <View aria-busy={loading} style={styles.end}>
            {error && (
              <Copy muted spoken>
                {message(locale, 'channels.loadFailed')}
              </Copy>
            )}
            {/* The footer needs the number of all loaded channels, including those without series, which are
                hidden above. */}
            <ChannelListFooter
              list={list}
              loadedCount={rows.length}
              onPress={() => {
                keyToAnnounce.current = key
              }}
            />
          </View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { ...appColumn, gap: theme.space[28], paddingTop: theme.space[16] },
  list: { gap: theme.space[12], paddingHorizontal: web.gutter },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    // With large text the link wraps onto its own line.
    flexWrap: 'wrap',
    gap: theme.space[12],
  },
  title: { ...appText.title, flexShrink: 1, color: web.text1 },
  end: { gap: theme.space[12], paddingTop: theme.space[4] },
})
