import { KAvatar, type KAvatarProps } from '@/design/kit/KAvatar'

export { channelColor } from '@/rules/design/nameColors'

export type ChannelMarkProps = Pick<KAvatarProps, 'name' | 'imageUrl' | 'size'>

/** The round picture of a channel, or its initial on the channel's colour. */
export const ChannelMark = ({ size = 28, ...channel }: ChannelMarkProps) => (
  <KAvatar {...channel} tone="channel" size={size} />
)
