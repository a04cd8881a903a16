import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import type { Channel } from '@/contract/channels'
import { followerCountLabel, seriesCountLabel } from '@/copy/labels'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KAvatar } from '@/design/kit/KAvatar'
import { KButton } from '@/design/kit/KButton'
import { KIconButton } from '@/design/kit/KIconButton'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { ErrorText } from '@/design/pieces/ErrorText'
import { PagePart } from '@/design/skeleton/PagePart'
import { theme, web } from '@/design/theme'
import { ShareButton } from '@/features/attribution/ShareButton'
import { ChannelLinkRow } from '@/features/channels/ChannelLinkRow'
import { canManageChannel } from '@/rules/channels/canManageChannel'
import { channelRoleLabel } from '@/rules/studio/channelRoleLabel'
import { BannerGlow } from './BannerGlow'

export interface ChannelActionProps {
  /** The viewer's other channels. */
  others: readonly Channel[]
  /**
   * The button whose action is running: 'manage' for the creator center, or the id of the channel to switch
   * to.
   */
  pending: 'manage' | (string & {}) | null
  error: string | null
  onManage: () => void
  onPick: (channel: Channel) => void
}

interface MyChannelHeadProps extends ChannelActionProps {
  channel: Channel
  /** The channel as viewers see it. Null until it has loaded. */
  detail: CreatorDetail | null
  /** True while `detail` loads. */
  loading: boolean
  onEdit: () => void
}

/** Banner, picture, facts and links of the viewer's channel, with buttons to manage and switch channels. */
export function MyChannelHead({ channel, detail, loading, onEdit, ...actionProps }: MyChannelHeadProps) {
  const { locale } = useVorda()
  const { name, handle, bio, imageUrl, bannerUrl, role } = channel
  const facts = [
    `@${handle}`,
    channelRoleLabel(role, locale),
    detail && followerCountLabel(detail.followerCount, locale),
    detail && seriesCountLabel(detail.workCount, locale),
  ]
  const { links: allLinks } = detail ?? channel
  const links = allLinks.length > 0 ? allLinks : null
  const factRow = <DotSeparatedRow look={styles.facts}>{facts}</DotSeparatedRow>
  // Shown beside the links or, if there are none, beside the buttons.
  const share = detail?.canEdit && (
    <ShareButton testID="my-channel-share" target={{ kind: 'channel', channel: detail }} />
  )
  return (
    <View style={styles.head}>
      <View>
        <View style={styles.banner}>
          {bannerUrl ? <Artwork uri={bannerUrl} style={StyleSheet.absoluteFill} /> : <BannerGlow />}
        </View>
        <View style={styles.ring}>
          <KAvatar size={80} name={name} imageUrl={imageUrl} />
        </View>
      </View>
      <View style={styles.words}>
        <View style={styles.nameLine}>
          <Text accessibilityRole="header" numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          {canManageChannel(role, 'SETTINGS') && (
            <KIconButton
              size="s"
              testID="my-channel-profile-edit"
              label={message(locale, 'profile.editProfile')}
              onPress={onEdit}
            >
              <Icon name="edit" size={18} color={web.text2} />
            </KIconButton>
          )}
        </View>
        <PagePart
          ready={detail !== null || !loading}
          skeleton={<View style={styles.twoLines}>{factRow}</View>}
        >
          {factRow}
        </PagePart>
        {!!bio && <Text style={styles.bio}>{bio}</Text>}
      </View>
      {links && (
        <View style={styles.links}>
          <View style={styles.linkRow}>
            <ChannelLinkRow links={links} />
          </View>
          {share}
        </View>
      )}
      <Actions {...actionProps}>{!links && share}</Actions>
      {actionProps.others.length > 0 && <OtherChannels {...actionProps} />}
    </View>
  )
}

function Actions({ pending, error, onManage, children }: ChannelActionProps & { children: ReactNode }) {
  const { locale } = useVorda()
  return (
    <>
      <View style={styles.actions}>
        <KButton
          variant="primary"
          testID="my-channel-manage"
          loading={pending === 'manage'}
          onPress={onManage}
        >
          {message(locale, 'settings.manageChannel')}
        </KButton>
        <KLinkButton variant="glass" testID="my-channel-create" href="/account/new-channel?additional=1">
          {message(locale, 'channelAccounts.createAdditionalChannel')}
        </KLinkButton>
        {children}
      </View>
      {error && <ErrorText>{error}</ErrorText>}
    </>
  )
}

function OtherChannels({ others, pending, onPick }: ChannelActionProps) {
  const { locale } = useVorda()
  const disabled = pending !== null
  return (
    <View style={styles.others}>
      <Text style={styles.label}>{message(locale, 'myChannel.otherChannels')}</Text>
      <View style={styles.actions}>
        {others.map(channel => (
          <Pressable
            key={channel.id}
            testID={`my-channel-switch-${channel.id}`}
            accessibilityRole="button"
            accessibilityLabel={channel.name}
            {...ariaState({ disabled, busy: pending === channel.id })}
            disabled={disabled}
            onPress={() => onPick(channel)}
            style={[styles.chip, disabled && styles.waiting]}
          >
            <KAvatar size={24} name={channel.name} imageUrl={channel.imageUrl} />
            <Text numberOfLines={1} style={styles.chipName}>
              {channel.name}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

/** How far the profile picture overlaps the banner. */
const LIFT = 44

const styles = StyleSheet.create({
  head: { gap: theme.space[14] },
  banner: {
    height: 140,
    overflow: 'hidden',
    borderRadius: appRadius.card,
    backgroundColor: web.surface1,
  },
  ring: {
    alignSelf: 'flex-start',
    marginTop: -LIFT,
    marginLeft: theme.space[12],
    padding: theme.space[4],
    borderRadius: appRadius.pill,
    backgroundColor: web.canvas,
  },
  words: { gap: theme.space[6] },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  name: { ...appText.headline, flexShrink: 1, color: web.text1 },
  facts: { ...appText.label, color: web.text3 },
  /** Reserves two lines, which the facts usually need once `detail` has loaded. */
  twoLines: { minHeight: 2 * appText.label.lineHeight },
  bio: { ...appText.body, color: web.text2 },
  links: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  linkRow: { flex: 1 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[8] },
  others: { gap: theme.space[8] },
  label: { ...appText.label, color: web.text2 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: 240,
    minHeight: appSize.target,
    gap: theme.space[8],
    paddingLeft: theme.space[10],
    paddingRight: theme.space[14],
    borderRadius: appRadius.pill,
    backgroundColor: web.surface1,
  },
  waiting: { opacity: 0.6 },
  chipName: { ...appText.labelMedium, flexShrink: 1, color: web.text1 },
})
