import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import type { PublicChannelPost } from '@/contract/posts'
import { metaLine } from '@/copy/format'
import { postedAt } from '@/copy/labels'
import { message } from '@/copy/message'
import { appAccess, appLine, appRadius, appSpace, appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { Icon } from '@/design/icons/Icon'
import { KAvatar } from '@/design/kit/KAvatar'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { textButtonIcon } from '@/design/kit/textButtonLook'
import { linkProps } from '@/design/navigation/linkProps'
import { ErrorText } from '@/design/pieces/ErrorText'
import { kit, theme, web } from '@/design/theme'
import { sharePublicPath } from '@/features/attribution/sharePublicPath'
import { shareTargetPath } from '@/rules/attribution/shareTargetPath'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { isLongPost } from '@/rules/channels/isLongPost'
import { postTextPlain, postTextRuns } from '@/rules/channels/postTextRuns'
import { feedWords } from '@/rules/channels/postWords'
import { contentTerm, episodeLabel } from '@/rules/episodes/episodeNames'
import { phrase } from '@/rules/phrase'
import { coinsLabel } from '@/rules/wallet/coinsLabel'
import { AdultMark } from './AdultMark'
import { FollowControl } from './FollowControl'
import { PostLikeToggle } from './parts/PostLikeToggle'
import { usePostLike } from './usePostLike'

interface PostProps {
  channel: CreatorDetail
  post: PublicChannelPost
  /** The current time, from which the post's age is calculated. */
  now: number
}

const MAX_COLLAPSED_LINES = 8

const pathOf = ({ id }: PublicChannelPost) => `/post/${encodeURIComponent(id)}`

/** A post in the feed of its channel. */
export const Post = (props: PostProps) =>
  props.post.ageLocked ? <AgeLockedPost {...props} /> : <OpenPost {...props} />

function OpenPost({ channel, post, now }: PostProps) {
  const { locale } = useVorda()
  const [expanded, setExpanded] = useState(false)
  const { title, body, bodyHtml, coinPrice, purchased, createdAt } = post
  // Depends only on the text, so a short post is shown in full even if it wraps to more lines on a narrow
  // phone.
  const isLong = isLongPost(body, MAX_COLLAPSED_LINES)
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <KAvatar size={36} name={channel.name} imageUrl={channel.imageUrl} />
        <Text numberOfLines={1} style={styles.name}>
          {channel.name}
        </Text>
        <Text style={styles.age}>{`· ${postedAt(createdAt, locale, now)}`}</Text>
      </View>
      <Pressable
        {...linkProps(pathOf(post))}
        style={({ pressed }) => [styles.words, pressed && styles.pressed]}
      >
        {!!title && (
          <Text numberOfLines={2} style={styles.title}>
            {postTextPlain(title)}
          </Text>
        )}
        {/* Asterisks mark bold text in `body`, but only in a post without `bodyHtml`. */}
        {body !== '' && (
          <Text numberOfLines={isLong && !expanded ? MAX_COLLAPSED_LINES : undefined} style={styles.body}>
            {bodyHtml
              ? body
              : postTextRuns(body).map(({ text, bold }, index) => (
                  <Text key={index} style={bold && styles.bold}>
                    {text}
                  </Text>
                ))}
          </Text>
        )}
      </Pressable>
      {isLong && (
        <KTextButton tone="strong" onPress={() => setExpanded(!expanded)}>
          {message(locale, expanded ? 'community.showLess' : 'community.readMore')}
        </KTextButton>
      )}
      {!!coinPrice && !purchased && (
        <Pressable
          hitSlop={theme.space[8]}
          {...linkProps(pathOf(post))}
          style={({ pressed }) => [styles.price, pressed && styles.pressed]}
        >
          <CoinGlyph size={14} />
          <Text numberOfLines={2} style={styles.priceText}>
            {phrase(feedWords.freeStart, locale, { coins: coinsLabel(coinPrice, locale) })}
          </Text>
        </Pressable>
      )}
      <PostActions channel={channel} post={post} />
    </View>
  )
}

function AgeLockedPost({ channel, post, now }: PostProps) {
  const { locale } = useVorda()
  const { work, episodeNumber, createdAt } = post
  const title = post.title?.trim() ?? ''
  const context = metaLine([work?.title.trim(), episodeName(episodeNumber, locale)])
  const { postGateTitle, verifyAction } = verificationWords(locale)
  const isFollowStateKnown = typeof channel.followed === 'boolean'
  return (
    <View style={styles.card}>
      <View style={styles.frame}>
        {context !== '' && (
          <View style={styles.chip}>
            <Text numberOfLines={1} style={styles.chipText}>
              {context}
            </Text>
          </View>
        )}
        {title !== '' && (
          <View style={styles.titleRow}>
            <AdultMark adult line={appText.titleSm.lineHeight} />
            <Text style={[styles.title, styles.grow]}>{postTextPlain(title)}</Text>
          </View>
        )}
        <View style={[styles.head, styles.wrapping]}>
          <KAvatar size={36} name={channel.name} imageUrl={channel.imageUrl} />
          <View style={styles.author}>
            <KTextButton tone="strong" {...linkProps(`/creator/${encodeURIComponent(channel.slug)}`)}>
              {channel.name}
            </KTextButton>
            <Text style={styles.age}>{postedAt(createdAt, locale, now)}</Text>
          </View>
          {isFollowStateKnown && (
            <FollowControl
              appearance="pill"
              size="s"
              creatorId={channel.id}
              initialFollowed={channel.followed}
            />
          )}
        </View>
        <View style={styles.lock}>
          <View style={styles.lockMark}>
            <Text style={styles.lockAge}>19</Text>
          </View>
          <Text style={styles.lockText}>{postGateTitle}</Text>
          <KLinkButton variant="primary" href={`/verify-age?next=${encodeURIComponent(pathOf(post))}`}>
            {verifyAction}
          </KLinkButton>
        </View>
        <PostActions channel={channel} post={post} />
      </View>
    </View>
  )
}

const episodeName = (number: number | null | undefined, locale: Parameters<typeof episodeLabel>[1]) => {
  if (number == null || number < 0) return null
  return number === 0 ? contentTerm('trailer', locale) : episodeLabel(number, locale)
}

/** The like and share buttons. While likes are turned off, a post without a title has neither. */
function PostActions({ channel, post }: Pick<PostProps, 'channel' | 'post'>) {
  const { locale, config } = useVorda()
  const like = usePostLike(post)
  const likesEnabled = config?.workPosts === true
  if (!likesEnabled && !post.title) return null
  return (
    <>
      <View style={styles.actions}>
        {likesEnabled && (
          <PostLikeToggle like={like} returnTo={`/creator/${encodeURIComponent(channel.slug)}?tab=feed`} />
        )}
        <KTextButton
          layout={styles.share}
          accessibilityLabel={message(locale, 'postCopy.share')}
          onPress={() => void sharePublicPath(shareTargetPath({ kind: 'post', id: post.id }))}
        >
          <Icon name="share" {...textButtonIcon()} />
        </KTextButton>
      </View>
      {like.error !== '' && <ErrorText>{like.error}</ErrorText>}
    </>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: theme.space[12],
    paddingVertical: theme.space[16],
    paddingHorizontal: web.gutter,
    backgroundColor: web.canvas,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[10] },
  wrapping: { flexWrap: 'wrap' },
  /** The follow button wraps to its own line if the name would get less than a third of the width. */
  author: { flex: 1, minWidth: '33%' },
  name: { ...appText.labelMedium, fontWeight: '700', flexShrink: 1, color: web.text1 },
  age: { ...appText.caption, flexShrink: 0, color: web.text3 },
  words: { gap: theme.space[6] },
  pressed: { opacity: 0.6 },
  title: { ...appText.titleSm, color: web.text1 },
  body: { ...appText.body, color: web.text2 },
  bold: { fontWeight: '700', color: web.text1 },
  price: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  priceText: { ...appText.label, flexShrink: 1, color: appAccess.coinInk },
  actions: { flexDirection: 'row', alignItems: 'center', gap: theme.space[20] },
  share: { alignSelf: 'center' },
  frame: {
    gap: theme.space[12],
    padding: appSpace.inset,
    borderWidth: appLine.width,
    borderColor: appLine.color,
    borderRadius: appRadius.card,
  },
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingVertical: theme.space[4],
    paddingHorizontal: theme.space[10],
    borderRadius: appRadius.pill,
    backgroundColor: kit.tonalBg,
  },
  chipText: { ...appText.caption, color: web.text2 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  grow: { flex: 1 },
  lock: {
    alignItems: 'center',
    gap: theme.space[12],
    paddingVertical: theme.space[20],
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.media,
    backgroundColor: web.surface1,
  },
  lockMark: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    borderWidth: 2,
    borderColor: web.brandText,
  },
  lockAge: { ...appText.titleSm, color: web.brandText },
  lockText: { ...appText.labelMedium, color: web.text1, textAlign: 'center' },
})
