import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { linkProps } from '@/design/navigation/linkProps'
import { kit, theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { postTextPlain } from '@/rules/channels/postTextRuns'
import { AdultMark } from '../../AdultMark'
import { PostPrice } from '../../PostPrice'
import { usePostCopy } from '../../usePostCopy'

interface PostLinkProps {
  post: PublicChannelPost
  meta: string
  /** Shown before the text. */
  lead?: ReactNode
}

/** A row that links to a post, for the lists of a work's posts. */
export function PostLink({ post, meta, lead }: PostLinkProps) {
  const { locale } = useVorda()
  const titleLines = useTitleLines(2)
  const copy = usePostCopy()
  const title = postTextPlain(post.title || copy.postKind)
  const price = post.coinPrice ? copy.coins(post.coinPrice) : message(locale, 'attendance.resumeFree')
  return (
    <Pressable
      accessibilityLabel={metaLine([title, meta, price, post.adult && copy.adultOnly])}
      {...linkProps(`/post/${encodeURIComponent(post.id)}`)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {lead}
      <View style={styles.words}>
        <View style={styles.titleRow}>
          <AdultMark adult={post.adult} line={appText.labelMedium.lineHeight} />
          <Text numberOfLines={titleLines} style={styles.title}>
            {title}
          </Text>
        </View>
        <Text numberOfLines={1} style={styles.meta}>
          {meta}
        </Text>
      </View>
      <PostPrice coin={post.coinPrice} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.target,
    gap: theme.space[12],
    paddingVertical: theme.space[8],
    paddingRight: theme.space[4],
    borderRadius: appRadius.media,
  },
  pressed: { backgroundColor: kit.tonalBg },
  words: { flex: 1, gap: theme.space[2] },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  title: { ...appText.labelMedium, flexShrink: 1, color: web.text1 },
  meta: { ...appText.caption, color: web.text3 },
})
