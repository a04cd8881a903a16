import { Pressable, StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { hitSlopFor } from '@/design/kit/control'
import { kit, theme, web } from '@/design/theme'
import { links as device } from '@/platform/links'
import { channelLinks, type ChannelLink } from '@/rules/channels/channelLinks'
import { ChannelLinkIcon } from './ChannelLinkIcon'

/** Opens a link in the browser or its app. Does nothing when no app can open it. */
export const openLink = (url: string) => void device.open(url).catch(() => {})

export function ChannelLinkRow({ links }: { links: readonly ChannelLink[] }) {
  const { locale } = useVorda()
  const items = channelLinks(links)
  if (items.length === 0) return null
  return (
    <View accessibilityLabel={message(locale, 'channel.channelLinks')} style={styles.row}>
      {items.map(({ url, platform, name }) => (
        <Pressable
          key={url}
          accessibilityRole="link"
          accessibilityLabel={name}
          hitSlop={hitSlopFor(kit.ibtn)}
          onPress={() => openLink(url)}
          style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
        >
          {platform ? <ChannelLinkIcon platform={platform} /> : <LinkMark size={18} />}
        </Pressable>
      ))}
    </View>
  )
}

const CHAIN_PATH =
  'M10 13a5 5 0 0 0 7.5.5l3-3a5 5 0 0 0-7-7l-1.7 1.7M14 11a5 5 0 0 0-7.5-.5l-3 3a5 5 0 0 0 7 7l1.7-1.7'

/** A chain icon, shown for a link whose platform is unknown. */
export const LinkMark = ({ size = 16 }: { size?: number }) => (
  <View aria-hidden>
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path
        d={CHAIN_PATH}
        fill="none"
        stroke={web.text1}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
  chip: {
    width: kit.ibtn,
    height: kit.ibtn,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: kit.tonalBg,
  },
  pressed: { backgroundColor: kit.tonalHover },
})
