import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import type { Channel } from '@/contract/channels'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appSpace, appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { theme, web } from '@/design/theme'
import { useMeasuredWidth } from '@/design/useMeasuredWidth'
import { EpisodeCard } from '@/features/catalog/EpisodeCard'
import { PosterCard } from '@/features/catalog/PosterCard'
import { Shelf } from '@/features/catalog/Shelf'
import { Featured } from '@/features/channels/Featured'
import { openCreatorCenterOnWeb } from '@/features/creator/openCreatorCenterOnWeb'
import { recentVideoKey, recentVideos } from '@/rules/catalog/recentVideos'
import { canManageChannel } from '@/rules/channels/canManageChannel'
import { posterGridCell } from '@/rules/design/posterGridCell'

const MAX_LATEST_EPISODES = 8
const COLUMNS = 3

interface ChannelWorksProps {
  channel: Channel
  works: readonly CatalogWorkCard[]
}

/** The channel's featured series, latest episodes and all series, as viewers see them. */
export function ChannelWorks({ channel, works }: ChannelWorksProps) {
  const { locale } = useVorda()
  const { width, onLayout } = useMeasuredWidth(web.gutter)
  const featuredWork = works.find(({ id }) => id === channel.featuredWorkId) ?? works[0]
  const latestVideos = recentVideos(works, MAX_LATEST_EPISODES)
  const cellWidth = posterGridCell(width, COLUMNS, web.gap)
  return (
    <View>
      {featuredWork && <Featured work={featuredWork} />}
      {latestVideos.length > 0 && (
        <View testID="my-channel-latest" style={styles.wide}>
          <Shelf title={message(locale, 'myChannel.latestEpisodes')}>
            {latestVideos.map(({ work, episode }) => (
              <EpisodeCard key={recentVideoKey(episode)} work={work} episode={episode} />
            ))}
          </Shelf>
        </View>
      )}
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {message(locale, 'myChannel.allSeries')}
        </Text>
        <Text style={styles.count}>{formatNumber(works.length, locale)}</Text>
      </View>
      <View testID="my-channel-series" onLayout={onLayout} style={styles.grid}>
        {works.map(work => (
          <PosterCard key={work.id} work={work} width={cellWidth} />
        ))}
      </View>
    </View>
  )
}

const STEPS = ['myChannel.stepDetails', 'myChannel.stepUpload', 'myChannel.stepPublish'] as const

/** Shown when the channel has no series, with the steps to publish one. */
export function WorksEmpty({ channel: { id, role } }: Pick<ChannelWorksProps, 'channel'>) {
  const { locale } = useVorda()
  const canEdit = canManageChannel(role, 'EDIT_CONTENT')
  return (
    <EmptyShowcase
      testID="my-channel-works-empty"
      art="series"
      title={message(locale, 'myChannel.worksEmptyTitle')}
      action={
        <View style={styles.column}>
          {STEPS.map((step, index) => (
            <View key={step} style={styles.step}>
              <View style={styles.number}>
                <Text style={styles.digit}>{index + 1}</Text>
              </View>
              <Text style={styles.stepText}>{message(locale, step)}</Text>
            </View>
          ))}
          {canEdit && (
            <KButton variant="primary" onPress={() => openCreatorCenterOnWeb(`/${id}/upload`)}>
              {message(locale, 'channelAccounts.createYourFirstSeries')}
            </KButton>
          )}
          <KButton variant={canEdit ? 'tonal' : 'primary'} onPress={() => openCreatorCenterOnWeb(`/${id}`)}>
            {message(locale, 'channelAccounts.openCreatorCenter')}
          </KButton>
        </View>
      }
    >
      {message(locale, 'myChannel.worksEmptyBody')}
    </EmptyShowcase>
  )
}

export function ShortsEmpty({ channel: { id } }: Pick<ChannelWorksProps, 'channel'>) {
  const { locale } = useVorda()
  return (
    <EmptyShowcase
      testID="my-channel-shorts-empty"
      art="shorts"
      title={message(locale, 'myChannel.shortsEmptyTitle')}
      action={
        <KButton variant="primary" onPress={() => openCreatorCenterOnWeb(`/${id}/content`)}>
          {message(locale, 'channel.addShorts')}
        </KButton>
      }
    >
      {message(locale, 'myChannel.shortsEmptyBody')}
    </EmptyShowcase>
  )
}

const styles = StyleSheet.create({
  /** The shelf scrolls across the full width of the page. */
  wide: { marginHorizontal: -web.gutter },
  head: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: theme.space[8],
    marginTop: appSpace.section,
    marginBottom: appSpace.headToCards,
  },
  title: { ...appText.title, color: web.text1 },
  count: { ...appText.label, color: web.text3 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: web.gap, rowGap: theme.space[20] },
  column: { alignItems: 'stretch', gap: theme.space[10] },
  step: { flexDirection: 'row', alignItems: 'center', gap: theme.space[10] },
  number: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: web.surface2,
  },
  digit: { ...appText.caption, color: web.text1 },
  stepText: { ...appText.body, flexShrink: 1, color: web.text1 },
})
