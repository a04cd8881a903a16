import { useState } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelCard } from '@/contract/catalog'
import { metaLine } from '@/copy/format'
import { followerCountLabel, seriesCountLabel } from '@/copy/labels'
import { appLine, appText } from '@/design/appStyles'
import { linkProps } from '@/design/navigation/linkProps'
import { Copy } from '@/design/pieces/Copy'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { theme, web } from '@/design/theme'
import { FollowControl } from '@/features/channels/FollowControl'
import { ChannelMark } from './ChannelMark'

/** A row of a channel list. A press opens the channel's page. */
export function CompactChannelRow({ channel }: { channel: PublicChannelCard }) {
  const { locale } = useVorda()
  const { id, slug, name, imageUrl, followed, followerCount, workCount } = channel
  const followers = followerCountLabel(followerCount, locale)
  const series = seriesCountLabel(workCount, locale)
  const { fontScale } = useWindowDimensions()
  const [followError, setFollowError] = useState<string | null>(null)
  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <Pressable
          {...linkProps(`/creator/${slug}`)}
          accessibilityLabel={metaLine([name, followers, series])}
          style={({ pressed }) => [
            styles.link,
            fontScale > HUGE_FONT_SCALE && styles.fullWidth,
            pressed && styles.pressed,
          ]}
        >
          <ChannelMark name={name} imageUrl={imageUrl} size={AVATAR_SIZE} />
          <View style={styles.words}>
            <Text numberOfLines={2} style={styles.name}>
              {name}
            </Text>
            <DotSeparatedRow look={styles.meta}>
              {followers}
              {series}
            </DotSeparatedRow>
          </View>
        </Pressable>
        <FollowControl
          creatorId={id}
          initialFollowed={followed}
          appearance="light"
          size="s"
          onFailure={setFollowError}
        />
      </View>
      {followError && (
        <View style={styles.sentence}>
          <Copy muted spoken>
            {followError}
          </Copy>
        </View>
      )}
    </View>
  )
}

const AVATAR_SIZE = 48
/**
 * Above this font scale the channel's name gets a line of its own. Beside the follow button, it would break
 * within a word.
 */
const HUGE_FONT_SCALE = 1.5
/** Left edge of the texts, and of a follow button that wraps onto its own line. */
const TEXT_LEFT = AVATAR_SIZE + theme.space[12]

const styles = StyleSheet.create({
  item: { borderBottomWidth: appLine.width, borderBottomColor: appLine.color },
  sentence: { paddingBottom: theme.space[12] },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    minHeight: 72,
    columnGap: theme.space[12],
    rowGap: theme.space[4],
    paddingVertical: theme.space[12],
    paddingLeft: TEXT_LEFT,
  },
  link: {
    flex: 1,
    minWidth: '60%',
    marginLeft: -TEXT_LEFT,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: theme.space[12],
  },
  fullWidth: { minWidth: '100%' },
  pressed: { opacity: 0.6 },
  words: { flex: 1, gap: theme.space[2], paddingVertical: theme.space[4] },
  name: { ...appText.titleSm, color: web.text1 },
  meta: { ...appText.caption, color: web.text3 },
})
