import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import { metaLine } from '@/copy/format'
import { appRadius, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { KAvatar } from '@/design/kit/KAvatar'
import { theme, web } from '@/design/theme'
import { useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { ShareButton } from '@/features/attribution/ShareButton'
import { channelCounts } from '@/rules/channels/channelCounts'
import { ChannelBio } from '../../ChannelAbout'
import { FollowControl } from '../../FollowControl'
import { ChannelNotificationBell } from './ChannelNotificationBell'

/** Whose page this is, and what a viewer can do about it. */
export function ChannelHead({ channel }: { channel: CreatorDetail }) {
  const { locale } = useVorda()
  const { slug, name, imageUrl, bannerUrl } = channel
  const stats = [`@${slug}`, ...channelCounts(channel, locale)].slice(0, 3)
  return (
    <View style={styles.head}>
      {bannerUrl && <Artwork uri={bannerUrl} style={styles.banner} />}
      <View style={styles.identity}>
        <KAvatar name={name} imageUrl={imageUrl} size={80} />
        <View style={styles.words}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={1} style={styles.stats}>
            {metaLine(stats)}
          </Text>
          <ChannelBio channel={channel} />
        </View>
      </View>
      <ChannelHeadActions channel={channel} />
    </View>
  )
}

/** Those who run the channel have nothing to follow here. */
function ChannelHeadActions({ channel }: { channel: CreatorDetail }) {
  const onTeam = useOnChannelTeam(channel.id)
  const [followed, setFollowed] = useState(channel.followed)
  return (
    <View style={styles.actions}>
      {!onTeam && !channel.canEdit && (
        <>
          <FollowControl
            appearance="channel"
            creatorId={channel.id}
            initialFollowed={channel.followed}
            onChange={setFollowed}
            layout={styles.follow}
          />
          <ChannelNotificationBell id={channel.id} followed={followed} />
        </>
      )}
      <ShareButton target={{ kind: 'channel', channel }} />
    </View>
  )
}

const styles = StyleSheet.create({
  head: { gap: theme.space[16], marginBottom: theme.space[20] },
  banner: { height: 140, borderRadius: appRadius.card },
  identity: { flexDirection: 'row', alignItems: 'center', gap: theme.space[16] },
  words: { flex: 1, gap: theme.space[4] },
  name: { ...appText.headline, color: web.text1 },
  stats: { ...appText.label, color: web.text3 },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', gap: theme.space[10] },
  follow: { flex: 1, alignItems: 'stretch' },
})
