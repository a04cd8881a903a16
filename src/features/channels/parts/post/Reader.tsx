import { useState, useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { LoadResult } from '@/client/useRead'
import { progressRuntime, useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import type { PublicChannelPost } from '@/contract/posts'
import type { WorkDetail } from '@/contract/works'
import { noBreakHyphens, metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { KAvatar } from '@/design/kit/KAvatar'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { Notice, noticeText } from '@/design/kit/Notice'
import { linkProps } from '@/design/navigation/linkProps'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { MediaRow, mediaRowMeta } from '@/design/rows/MediaRow'
import { kit, theme, web } from '@/design/theme'
import { Comments } from '@/features/comments/Comments'
import { onlyInBrowsers } from '@/platform/webOnly'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { postPageContent } from '@/rules/channels/postPageContent'
import { watchPath } from '@/rules/watch/watchPath'
import { AdultMark } from '../../AdultMark'
import { FollowControl } from '../../FollowControl'
import { PostBody } from '../../PostBody'
import { shortDay } from '../../postTime'
import { usePostCopy, type PostCopy } from '../../usePostCopy'
import { EndBar } from './EndBar'
import { AgeGate, LockCard } from './postGates'
import { PostBuySheet } from './PostBuySheet'
import { PostTranslationNotice } from './PostTranslationNotice'
import type { PostTranslationState } from './usePostTranslation'

interface ReaderProps {
  post: PublicChannelPost
  translation: PostTranslationState
  /**
   * The post's channel. Null while it is unknown whether the viewer follows the channel, because the follow
   * button needs to know that.
   */
  channel: CreatorDetail | null
  work: WorkDetail | null
  /** True while `work` is loading, and when it failed to load. */
  workPending: boolean
  read: LoadResult<PublicChannelPost>
}

/** The content of a post's page, from the title to the comments. */
export function Reader({ post, translation, channel, work, workPending, read }: ReaderProps) {
  const { locale } = useVorda()
  const copy = usePostCopy()
  const { begunEpisodes } = progressRuntime
  const begunEpisodeIds = useSyncExternalStore(begunEpisodes.subscribe, begunEpisodes.get)
  const {
    title,
    lead,
    html,
    locked,
    chip,
    spoils: spoiledEpisode,
    linked,
  } = postPageContent(post, work, copy, locale, {
    workPending,
    startedHere: begunEpisodeIds.has(post.episodeId ?? ''),
  })
  const isPaidPartMissing = locked && post.purchased
  const [isWarningClosed, setIsWarningClosed] = useState(false)
  const [isBuying, setIsBuying] = useState(false)
  // Price of a purchase whose result is unknown, otherwise null.
  const [unconfirmedPrice, setUnconfirmedPrice] = useState<number | null>(null)
  const imageUrl = channel?.imageUrl ?? post.channel?.imageUrl ?? null

  return (
    <>
      <View style={styles.head}>
        <ContextChip {...chip} />
        <View style={styles.titleRow}>
          <AdultMark adult={post.adult} line={appText.display.lineHeight} />
          <Text accessibilityRole="header" style={styles.title}>
            {noBreakHyphens(title)}
          </Text>
        </View>
        {lead !== null && <Text style={styles.lead}>{lead}</Text>}
        {post.channel && <Byline post={post} author={post.channel} channel={channel} imageUrl={imageUrl} />}
      </View>
      {post.hidden && <Notice standing>{copy.hiddenNotice}</Notice>}
      {spoiledEpisode !== null && !isWarningClosed && (
        <Notice standing onClose={() => setIsWarningClosed(true)} closeLabel={copy.close}>
          {copy.noticeEpisode(spoiledEpisode)}{' '}
          <Text style={noticeText.link} {...linkProps(watchPath(post.episodeId ?? ''))}>
            {copy.watchEpisodeShort(spoiledEpisode)}
          </Text>
        </Notice>
      )}
      {post.ageLocked ? (
        <AgeGate id={post.id} copy={copy} />
      ) : (
        <>
          <PostTranslationNotice state={translation} />
          <PostBody html={html} copy={copy} />
          {isPaidPartMissing ? (
            <PaidPartPlaceholder read={read} />
          ) : locked ? (
            <LockCard
              post={post}
              copy={copy}
              unconfirmed={unconfirmedPrice !== null}
              onBuy={() => setIsBuying(true)}
            />
          ) : (
            <>
              <EndBar post={post} title={title} copy={copy} />
              {linked && <LinkedEpisode {...linked} copy={copy} />}
            </>
          )}
          {post.channel && (
            <Comments
              title={copy.postComments}
              thread={{ kind: 'POST', id: post.id }}
              channel={{ id: post.channel.id, name: post.channel.name, imageUrl }}
            />
          )}
          <PostBuySheet
            post={post}
            visible={isBuying && locked && !post.purchased}
            copy={copy}
            unconfirmedPrice={unconfirmedPrice}
            onUnconfirmedPrice={setUnconfirmedPrice}
            onClose={() => setIsBuying(false)}
            onBought={read.reload}
          />
        </>
      )}
    </>
  )
}

/** Replaces the paid part of a purchased post until it has loaded. */
function PaidPartPlaceholder({ read }: Pick<ReaderProps, 'read'>) {
  const { locale } = useVorda()
  if (read.loading) return <LoadingSpinner />
  return (
    <Notice
      kind="error"
      testID="post-unread"
      title={message(locale, 'loadState.couldNotLoad')}
      onRetry={() => void read.reload()}
    >
      {read.error}
    </Notice>
  )
}

/** Links to the episode, series or channel that the post is about. */
function ContextChip({ text, image, href }: ReturnType<typeof postPageContent>['chip']) {
  const content = (
    <>
      {image && <Artwork uri={image} style={styles.chipImage} />}
      <Text numberOfLines={1} style={styles.chipText}>
        {text}
      </Text>
      {href && <Icon name="chevron" size={14} color={web.text3} />}
    </>
  )
  if (!href) return <View style={styles.chip}>{content}</View>
  return (
    <Pressable
      accessibilityLabel={text}
      hitSlop={theme.space[6]}
      {...linkProps(href)}
      style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  )
}

interface BylineProps {
  post: PublicChannelPost
  author: NonNullable<PublicChannelPost['channel']>
  channel: CreatorDetail | null
  imageUrl: string | null
}

function Byline({ post, author: { handle, name }, channel, imageUrl }: BylineProps) {
  const { locale } = useVorda()
  const day = shortDay(post.createdAt, locale)
  return (
    <View style={styles.byline}>
      <Pressable
        accessibilityLabel={name}
        // In browsers, the label of a link should contain its whole visible text, so it includes the day.
        {...onlyInBrowsers({ 'aria-label': metaLine([name, day]) })}
        {...linkProps(`/creator/${encodeURIComponent(handle)}`)}
        style={({ pressed }) => [styles.author, pressed && styles.pressed]}
      >
        <KAvatar size={40} name={name} imageUrl={imageUrl} />
        <View style={styles.authorWords}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={styles.day}>{day}</Text>
        </View>
      </Pressable>
      {!post.editable && channel && (
        <FollowControl appearance="pill" size="s" creatorId={channel.id} initialFollowed={channel.followed} />
      )}
    </View>
  )
}

type LinkedEpisodeProps = NonNullable<ReturnType<typeof postPageContent>['linked']>

const LinkedEpisode = ({
  title,
  fallback,
  image,
  seconds,
  href,
  play,
  copy,
}: LinkedEpisodeProps & { copy: PostCopy }) => (
  <View style={styles.linked}>
    <MediaRow
      thumb={{ ratio: 'wide', image, fallback, time: seconds ? clockLabel(seconds) : undefined }}
      title={title}
      meta={
        <Text numberOfLines={2} style={mediaRowMeta()}>
          {copy.linkedEpisodeNote}
        </Text>
      }
      layout={styles.linkedRow}
    />
    <KLinkButton size="s" href={href}>
      <Icon name="play" size={kit.btn.s.icon} color={web.text1} filled />
      {play}
    </KLinkButton>
  </View>
)

const styles = StyleSheet.create({
  head: { gap: theme.space[16] },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    minHeight: 36,
    gap: theme.space[8],
    paddingVertical: theme.space[4],
    paddingLeft: theme.space[12],
    paddingRight: theme.space[10],
    borderRadius: appRadius.pill,
    backgroundColor: kit.tonalBg,
  },
  chipImage: { width: 28, height: 28, marginLeft: -theme.space[8], borderRadius: appRadius.pill },
  chipText: { ...appText.labelMedium, flexShrink: 1, color: web.text2 },
  pressed: { opacity: 0.6 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  title: { ...appText.display, flex: 1, color: web.text1 },
  lead: { fontSize: theme.fontSize[18], lineHeight: 28, fontWeight: '400', color: web.text2 },
  /** The follow button wraps to its own line if the channel's name would get too little room. */
  byline: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[12] },
  author: {
    flex: 1,
    minWidth: '52%',
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.target,
    gap: theme.space[12],
  },
  authorWords: { flex: 1 },
  name: { ...appText.labelMedium, fontWeight: '700', color: web.text1 },
  day: { ...appText.caption, color: web.text3 },
  /** A column, because a phone has no room for the play button beside the episode's title. */
  linked: {
    gap: theme.space[12],
    padding: theme.space[12],
    borderRadius: appRadius.card,
    backgroundColor: web.surface1,
  },
  linkedRow: { padding: 0 },
})
