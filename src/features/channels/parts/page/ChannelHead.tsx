import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { KAvatar } from '@/design/kit/KAvatar'
import { KIconButton } from '@/design/kit/KIconButton'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { theme, web } from '@/design/theme'
import { useLargeScreen } from '@/design/useLargeScreen'
import { useTitleLines } from '@/design/useLargeText'
import { useMyChannel, useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { ProfileSheet } from '@/features/account/ProfileSheet'
import { ShareButton } from '@/features/attribution/ShareButton'
import { editableChannel } from '@/rules/account/editableChannel'
import { channelCountLabels } from '@/rules/channels/channelCountLabels'
import { ChannelBio } from '../../ChannelAbout'
import { FollowControl } from '../../FollowControl'
import { useFollowOrSaveState } from '../useFollowOrSaveState'
import { ChannelNotificationBell } from './ChannelNotificationBell'

interface ChannelHeadProps {
  channel: CreatorDetail
  /** Called when the owner has edited the channel. */
  onSaved: () => void
}

/** The head of a channel's page: its banner, name, statistics and buttons. */
export function ChannelHead({ channel, onSaved }: ChannelHeadProps) {
  const { viewer, locale } = useVorda()
  const nameLines = useTitleLines(1)
  const isLargeScreen = useLargeScreen()
  const { slug, name, imageUrl, bannerUrl, followed } = channel
  const { on: isFollowed } = useFollowOrSaveState('follows', channel.id, viewer?.id, followed)
  // Includes the viewer's own follow or unfollow at once, before the channel is loaded again.
  const followerCount = Math.max(0, channel.followerCount + Number(isFollowed) - Number(followed))
  const updatedChannel = { ...channel, followerCount }
  // The handle and at most two counts. The sheet that `ChannelBio` opens lists all counts.
  const stats = [`@${slug}`, ...channelCountLabels(updatedChannel, locale)].slice(0, 3)
  return (
    <View style={styles.head}>
      {bannerUrl && <Artwork uri={bannerUrl} style={[styles.banner, isLargeScreen && styles.highBanner]} />}
      <View style={styles.identity}>
        <KAvatar name={name} imageUrl={imageUrl} size={80} />
        <View style={styles.words}>
          <View style={styles.nameLine}>
            <Text accessibilityRole="header" numberOfLines={nameLines} style={styles.name}>
              {name}
            </Text>
            <EditProfile channelId={channel.id} onSaved={onSaved} />
          </View>
          <DotSeparatedRow look={styles.stats}>{stats}</DotSeparatedRow>
          <ChannelBio channel={updatedChannel} />
        </View>
      </View>
      <ChannelHeadActions channel={channel} />
    </View>
  )
}

/** The edit button, which only the channel's owner sees. */
function EditProfile({ channelId, onSaved }: { channelId: string; onSaved: () => void }) {
  const { locale } = useVorda()
  const [editing, setEditing] = useState(false)
  const myChannel = useMyChannel()
  if (!editableChannel(myChannel, publicConfig.features.creatorTools, channelId)) return null
  return (
    <>
      <KIconButton size="s" label={message(locale, 'profile.editProfile')} onPress={() => setEditing(true)}>
        <Icon name="edit" size={18} color={web.text2} />
      </KIconButton>
      <ProfileSheet
        visible={editing}
        channelId={channelId}
        onSaved={onSaved}
        onClose={() => setEditing(false)}
      />
    </>
  )
}

/** The follow, notification and share buttons. The channel's team sees only the share button. */
function ChannelHeadActions({ channel }: { channel: CreatorDetail }) {
  // `useOnChannelTeam` is false until the viewer's own channels have loaded. `canEdit` is known at once.
  const isOnTeam = useOnChannelTeam(channel.id) || channel.canEdit
  const { viewer } = useVorda()
  const { on: isFollowed, pending } = useFollowOrSaveState(
    'follows',
    channel.id,
    viewer?.id,
    channel.followed,
  )
  return (
    <View style={styles.actions}>
      {!isOnTeam && (
        <>
          <FollowControl
            appearance="channel"
            creatorId={channel.id}
            initialFollowed={channel.followed}
            layout={styles.follow}
          />
          {/* The bell appears only once the service has stored the follow. */}
          <ChannelNotificationBell id={channel.id} followed={isFollowed && !pending} />
        </>
      )}
      <ShareButton target={{ kind: 'channel', channel }} />
    </View>
  )
}

const styles = StyleSheet.create({
  head: { gap: theme.space[16], marginBottom: theme.space[20] },
  banner: { height: 140, borderRadius: appRadius.card },
  /** On large screens, the lower banner would crop heads. */
  highBanner: { height: 200 },
  identity: { flexDirection: 'row', alignItems: 'center', gap: theme.space[16] },
  words: { flex: 1, gap: theme.space[4] },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  name: { ...appText.headline, flexShrink: 1, color: web.text1 },
  stats: { ...appText.label, color: web.text3 },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', gap: theme.space[10] },
  follow: { flex: 1, alignItems: 'stretch' },
})
