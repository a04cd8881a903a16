import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { ClipFeedItem } from '@/contract/catalog'
import { appRadius, appText } from '@/design/appStyles'
import { TextScrim } from '@/design/artwork/TextScrim'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KAvatar } from '@/design/kit/KAvatar'
import { linkProps } from '@/design/navigation/linkProps'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { FollowControl } from '@/features/channels/FollowControl'
import { clipCaption } from '@/rules/shorts/clipCaption'

interface ClipCaptionProps {
  item: ClipFeedItem
  /** Distance from the bottom of the page, in points. */
  bottom: number
  /** True while comments cover the caption. */
  covered: boolean
  /** Why the clip could not be liked. */
  error: string | null
}

export function ClipCaption({ item, bottom, covered, error }: ClipCaptionProps) {
  const { viewer, locale, t } = useVorda()
  const largeText = useLargeText()
  const [expanded, setExpanded] = useState(false)
  const { channel } = item
  const { text, meta, watch } = clipCaption(item, locale, t)
  return (
    <View style={[styles.caption, { bottom }]}>
      {/* Expanded or large text extends above the dark gradient at the bottom of the page, so it gets its own. */}
      {!covered && (expanded || largeText) && (
        <TextScrim head="#00000080" style={[styles.ground, { bottom: -bottom }]} />
      )}
      {error && (
        <LiveText numberOfLines={3} style={styles.refusal}>
          {error}
        </LiveText>
      )}
      {/* Guests see a longer label on the follow button, which then wraps, as it does with large text. */}
      <View style={[styles.creator, (largeText || !viewer) && styles.wrapping]}>
        <Pressable {...linkProps(`/creator/${encodeURIComponent(channel.slug)}`)} style={styles.channel}>
          <KAvatar size={32} name={channel.name} imageUrl={channel.imageUrl} />
          <Text numberOfLines={1} style={styles.handle}>{`@${channel.slug}`}</Text>
        </Pressable>
        <FollowControl creatorId={channel.id} initialFollowed={channel.followed} appearance="clip" />
      </View>
      <Pressable
        accessibilityRole="button"
        {...ariaState({ expanded })}
        onPress={() => setExpanded(!expanded)}
        style={styles.line}
      >
        <Text numberOfLines={expanded ? 8 : 1} style={styles.text}>
          {text}
        </Text>
      </Pressable>
      {expanded && !!meta && (
        <Text numberOfLines={2} style={styles.meta}>
          {meta}
        </Text>
      )}
      <Pressable
        testID="clip-watch"
        {...linkProps(watch.href)}
        accessibilityLabel={watch.text}
        hitSlop={8}
        style={[styles.line, styles.watch]}
      >
        <Icon name="play" size={12} color={web.text1} filled />
        <Text numberOfLines={1} style={styles.watchText}>
          {watch.text}
        </Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  caption: { position: 'absolute', left: 16, right: 76, gap: theme.space[8], pointerEvents: 'box-none' },
  ground: { left: -16, right: -76 },
  refusal: {
    ...appText.label,
    alignSelf: 'flex-start',
    padding: theme.space[12],
    borderRadius: appRadius.card,
    overflow: 'hidden',
    color: web.text1,
    backgroundColor: web.scrimHalf,
  },
  creator: { flexDirection: 'row', alignItems: 'center', gap: theme.space[10], pointerEvents: 'box-none' },
  wrapping: { flexWrap: 'wrap' },
  channel: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: theme.space[8] },
  handle: { ...appText.titleSm, flexShrink: 1, color: web.text1 },
  text: { ...appText.label, color: web.text1 },
  meta: { ...appText.caption, color: web.text2 },
  /** The padding enlarges the touch area of a single line. */
  line: { paddingVertical: theme.space[4], marginVertical: -theme.space[4] },
  watch: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: theme.space[6],
    maxWidth: '100%',
  },
  watchText: { ...appText.labelMedium, flexShrink: 1, color: web.text1 },
})
