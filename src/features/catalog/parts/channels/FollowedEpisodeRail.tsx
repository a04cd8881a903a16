import { router } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import type { Ask } from '@/client/createAsk'
import type { DataLoader } from '@/client/load/loadOptions'
import { updateCachedData } from '@/client/load/updateCachedData'
import { useAsk } from '@/client/useAsk'
import { useLoadWithFetcher } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import { metaLine } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { appRadius, appSpace, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { theme, web } from '@/design/theme'
import { subscribeChannelFollowChanges, type ChannelFollowChange } from '@/features/channels/followChanges'
import { href } from '@/platform/links'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { followedEpisodeWorks } from '@/rules/channels/followedEpisodeWorks'
import { watchPath } from '@/rules/watch/watchPath'
import { CARD } from '../../useCardSizes'
import { useOnCountChange } from '../useOnCountChange'

/** New episodes of the channels that a signed-in viewer follows. */
export function FollowedEpisodeRail({ refresh }: { refresh: number }) {
  const { viewer, locale } = useVorda()
  return viewer && <Rail key={`${locale}:${viewer.id}`} viewerId={viewer.id} refresh={refresh} />
}

const FOLLOWED_EPISODES_PATH = '/api/me/followed-episodes'
const FOLLOWED_EPISODES_PATTERN = new RegExp(`^${FOLLOWED_EPISODES_PATH}`)

/** Returns a function that removes a channel's works from the cached list. */
const removeChannel = (channelId: string) => (works: unknown) =>
  (works as CatalogWorkCard[]).filter(({ channel }) => channel.id !== channelId)

const loadFollowedEpisodes =
  (ask: Ask, locale: UiLocale): DataLoader<CatalogWorkCard[]> =>
  (_, { signal = new AbortController().signal }) =>
    followedEpisodeWorks(path => ask<'followedEpisodes'>(path, { signal }), locale, signal)

function Rail({ viewerId, refresh }: { viewerId: string; refresh: number }) {
  const { locale } = useVorda()
  const ask = useAsk()
  const { data, error, reload } = useLoadWithFetcher(
    loadFollowedEpisodes(ask, locale),
    `${FOLLOWED_EPISODES_PATH}?locale=${locale}`,
  )
  const works = data ?? []
  const handleFollowChange = useEffectEvent((change: ChannelFollowChange) => {
    // The viewer or the language may have changed during the request. `Rail` has then been remounted with
    // another list.
    if (change.viewerId !== viewerId || change.locale !== locale) return
    // The episodes of an unfollowed channel disappear at once. `reload` adds those of a newly followed one.
    if (!change.followed) updateCachedData(FOLLOWED_EPISODES_PATTERN, removeChannel(change.channelId))
    void reload()
  })
  useEffect(() => subscribeChannelFollowChanges(change => handleFollowChange(change)), [])
  useOnCountChange(refresh, () => void reload())

  return (
    <>
      {error && (
        <View style={styles.failure}>
          <Copy spoken>{error}</Copy>
          <KButton onPress={() => void reload()}>{message(locale, 'channels.retry')}</KButton>
        </View>
      )}
      {works.length > 0 && (
        <View>
          <Text accessibilityRole="header" style={styles.heading}>
            {message(locale, 'channels.newsTitle')}
          </Text>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
            {works.map(work => (
              <FollowedEpisodeCard key={work.id} work={work} />
            ))}
          </ScrollView>
        </View>
      )}
    </>
  )
}

function FollowedEpisodeCard({ work }: { work: CatalogWorkCard }) {
  // `latestEpisode` is always set, because `followedEpisodeWorks` leaves out works without episodes.
  const { title, channel, latestEpisode } = work
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={metaLine([title, channel.name])}
      onPress={() => latestEpisode && router.push(href(watchPath(latestEpisode.id)))}
      style={styles.card}
    >
      <Artwork uri={workArtwork(work)} style={styles.art} />
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <Text numberOfLines={1} style={styles.channel}>
        {channel.name}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  failure: { alignItems: 'flex-start', gap: theme.space[12], paddingHorizontal: web.gutter },
  heading: {
    ...appText.title,
    color: web.text1,
    marginBottom: appSpace.headToCards,
    paddingHorizontal: web.gutter,
  },
  cards: { gap: CARD.gap, paddingHorizontal: web.gutter },
  card: { width: CARD.poster },
  art: { width: CARD.poster, height: 1.5 * CARD.poster, borderRadius: appRadius.media },
  title: { ...appText.labelMedium, color: web.text1, marginTop: appSpace.caption },
  channel: { ...appText.caption, color: web.text3, marginTop: theme.space[2] },
})
