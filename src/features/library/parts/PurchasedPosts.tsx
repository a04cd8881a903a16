import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { PurchasedPost } from '@/contract/posts'
import { noBreakSeparators, metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appLine, appRadius, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { ariaState } from '@/design/kit/control'
import { linkProps } from '@/design/navigation/linkProps'
import { Reveal } from '@/design/skeleton/Reveal'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { ShelfHead } from '@/features/catalog/ShelfHead'
import { shortDay } from '@/features/channels/postTime'
import { postCopy } from '@/rules/channels/postCopy'
import { postTextPlain } from '@/rules/channels/postTextRuns'
import { SectionState } from './SectionState'
import { isFullyLoaded, type PagedList } from './usePaged'

/** The posts that the viewer has bought. Renders nothing when there are none. */
export function PurchasedPosts({ feed }: { feed: PagedList<PurchasedPost> }) {
  const { locale } = useVorda()
  const { rows } = feed
  if (isFullyLoaded(feed) && rows.length === 0) return null
  return (
    <View>
      <ShelfHead title={message(locale, 'library.purchasedPosts')} />
      <Reveal ready={rows.length > 0}>
        <View style={styles.rows}>
          {rows.map(post => (
            <Row key={post.id} post={post} />
          ))}
        </View>
      </Reveal>
      <SectionState feed={feed} moreLabel={message(locale, 'library.morePurchasedPosts')} />
    </View>
  )
}

function Row({ post }: { post: PurchasedPost }) {
  const { locale } = useVorda()
  const isLargeText = useLargeText()
  const copy = postCopy(locale)
  const { id, title, body, coverImageUrl, work, purchasedAt, paidCoins, unavailable = false } = post
  return (
    <Pressable
      // In a browser, a press on a disabled link would still open its page.
      {...(unavailable ? { accessibilityRole: 'link' } : linkProps(`/post/${encodeURIComponent(id)}`))}
      {...ariaState({ disabled: unavailable })}
      disabled={unavailable}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, unavailable && styles.unavailable]}
    >
      {!!coverImageUrl && <Artwork uri={coverImageUrl} style={styles.cover} />}
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.title}>
          {postTextPlain(title ?? body)}
        </Text>
        <Text numberOfLines={isLargeText ? 2 : 1} style={styles.meta}>
          {noBreakSeparators(metaLine([work?.title ?? copy.channelNews, shortDay(purchasedAt, locale)]))}
        </Text>
        {unavailable && <Text style={styles.meta}>{message(locale, 'library.postUnavailable')}</Text>}
      </View>
      <Text numberOfLines={1} style={styles.price}>
        {copy.coins(paidCoins)}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: web.gutter },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 72,
    gap: theme.space[12],
    paddingVertical: theme.space[12],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
  pressed: { opacity: 0.6 },
  unavailable: { opacity: 0.55 },
  cover: { width: 64, height: 64, borderRadius: appRadius.media },
  words: { flex: 1, gap: theme.space[2] },
  title: { ...appText.labelMedium, color: web.text1 },
  meta: { ...appText.caption, color: web.text3 },
  price: { ...appText.labelMedium, color: web.text2 },
})
