import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { formatCompactCount } from '@/copy/format'
import { shownCount } from '@/copy/labels'
import { message } from '@/copy/message'
import { appText, appType } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KMetaLine } from '@/design/kit/KMetaLine'
import { linkProps } from '@/design/navigation/linkProps'
import { Bone } from '@/design/skeleton/Bone'
import { Reveal } from '@/design/skeleton/Reveal'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { kit, theme, web } from '@/design/theme'
import { useLargeScreen } from '@/design/useLargeScreen'
import { useLargeText } from '@/design/useLargeText'
import { ShareButton } from '@/features/attribution/ShareButton'
import { EpisodeStories } from '@/features/channels/EpisodeStories'
import { FollowControl } from '@/features/channels/FollowControl'
import type { VideoThreadRef } from '@/rules/comments/commentThreadPath'
import { gradientBackground } from '@/rules/design/gradientBackground'
import {
  watchInfoTexts,
  type CurrentPlayback,
  type CurrentSpecialVideo,
} from '@/rules/playback/watchInfoTexts'
import { ChannelLink } from './parts/ChannelLink'
import { useWatchDetails, type WatchDetailsEntry } from './parts/WatchWorkspace'
import { WatchCommentsPreview } from './WatchCommentsPreview'
import { WatchDetailsSheet } from './WatchDetailsSheet'
import { useThreadLikes, WatchThreadEngagement } from './WatchEngagement'
import { WatchEpisodeList } from './WatchEpisodeList'
import { useWatchDataState } from './WatchDataProvider'
import { WatchSheet } from './WatchSheet'

interface WatchInfoProps {
  playback: CurrentPlayback
  detail: WorkDetail | null
  /** The trailer or special video that plays in place of an episode. */
  video?: CurrentSpecialVideo | null
}

/** The content below a player: titles, channel, comments and the list of episodes. */
export function WatchInfo({ playback, detail, video = null }: WatchInfoProps) {
  const { viewer, locale } = useVorda()
  const { episodeId, workSlug, title } = playback
  // Null outside `WatchComments`. The details then open in the sheet that is rendered below.
  const openDetails = useWatchDetails()
  const [details, setDetails] = useState<WatchDetailsEntry | null>(null)
  const [now] = useState(Date.now)
  const thread: VideoThreadRef = video ? { kind: 'CLIP', id: video.id } : { kind: 'EPISODE', id: episodeId }
  const likes = shownCount(useThreadLikes(thread).data?.likeCount)
  const { listsShown, postsAtBottom } = useWatchDataState()
  const stories = detail && !video && (
    <EpisodeStories episodeId={episodeId} workId={detail.work.id} workSlug={workSlug} />
  )
  const { kind, description, views, published } = watchInfoTexts(playback, detail, video, locale, now)
  const stats = [
    likes && message(locale, 'reactions.likeCount', { count: formatCompactCount(likes, locale) }),
    views,
  ]
  const moreLabel = message(locale, 'work.synopsisMore')
  const isLargeScreen = useLargeScreen()
  // True when the follow button needs its own line: with large text, and on phones for guests, whose button has
  // a longer label.
  const followOnOwnLine = useLargeText() || (!viewer && !isLargeScreen)
  const followButton = detail && (
    <FollowControl
      key={`${viewer?.id}:${detail.creator.id}`}
      creatorId={detail.creator.id}
      initialFollowed={detail.creator.followed}
      appearance="channel"
      size="m"
      layout={followOnOwnLine && styles.ownLine}
    />
  )

  function showDetails() {
    if (!detail) return
    const entry = {
      label: message(locale, video ? 'watch.videoDetails' : 'watch.episodeDetails'),
      body: (
        <WatchSheet
          detail={detail}
          kind={kind}
          title={title}
          description={description}
          meta={[video ? null : published, views]}
        />
      ),
    }
    if (openDetails) openDetails(entry)
    else setDetails(entry)
  }

  return (
    <>
      <View style={styles.head}>
        {detail ? (
          <Pressable
            hitSlop={WORK_HIT_SLOP}
            {...linkProps(`/work/${workSlug}`)}
            style={({ pressed }) => [styles.work, pressed && styles.pressed]}
          >
            <Text numberOfLines={1} style={styles.workTitle}>
              {detail.work.title}
            </Text>
            {kind !== null && <Text style={styles.kind}>{`· ${kind}`}</Text>}
            <Icon name="chevron" size={16} color={web.text2} />
          </Pressable>
        ) : (
          <Bone w="45%" h={LINE} />
        )}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${title}, ${moreLabel}`}
          {...ariaState({ disabled: !detail })}
          disabled={!detail}
          onPress={showDetails}
          style={({ pressed }) => [styles.summary, pressed && styles.pressed]}
        >
          {title ? (
            <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
              {title}
            </Text>
          ) : null}
          {detail ? (
            <>
              {/* Shows the release date while the video has no views or likes, so that nothing moves when it
                  gets the first one. */}
              <KMetaLine items={stats.some(Boolean) ? stats : [published]} />
              <View style={styles.about}>
                <Text numberOfLines={1} ellipsizeMode="clip" style={styles.description}>
                  {description}
                </Text>
                <View style={styles.fade}>
                  <Text style={styles.more}>{moreLabel}</Text>
                </View>
              </View>
            </>
          ) : (
            <>
              <Bone w="30%" h={LINE} />
              <Bone w="80%" h={LINE} />
            </>
          )}
        </Pressable>
        {detail ? (
          <View style={styles.owner}>
            <ChannelLink creator={detail.creator} size={36} />
            {!followOnOwnLine && followButton}
            <WatchThreadEngagement
              key={`${thread.kind}:${thread.id}`}
              thread={thread}
              creatorId={detail.creator.id}
              countApart
            >
              <ShareButton
                key={episodeId}
                appearance="round"
                target={
                  video
                    ? { kind: 'video', detail, videoId: video.id }
                    : { kind: 'episode', detail, episodeId }
                }
              />
            </WatchThreadEngagement>
            {followOnOwnLine && followButton}
          </View>
        ) : (
          <View style={styles.owner}>
            <Bone w={36} h={36} r={18} />
            <Bone w={120} h={LINE} />
          </View>
        )}
      </View>
      {!openDetails && (
        <WatchDetailsSheet
          presentation="sheet"
          details={details}
          open={details !== null}
          onClose={() => setDetails(null)}
        />
      )}
      <Reveal ready={listsShown} skeleton={<RowsSkeleton count={3} thumb={0} />}>
        {detail && (
          <View style={styles.lists}>
            {/* Posts that load late are shown last, so that they don't move the rest. */}
            {!postsAtBottom && stories}
            <WatchCommentsPreview />
            <WatchEpisodeList detail={detail} currentId={episodeId} />
            {postsAtBottom && stories}
          </View>
        )}
      </Reveal>
    </>
  )
}

const FADE_WIDTH = 40
const LINE = appText.label.lineHeight
const WORK_HIT_SLOP = { top: 12, bottom: 12, left: 8, right: 8 }

const styles = StyleSheet.create({
  head: { gap: theme.space[4], paddingHorizontal: web.gutter },
  work: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    gap: theme.space[4],
  },
  workTitle: { ...appText.label, flexShrink: 1, color: web.text2 },
  kind: { ...appText.label, flexShrink: 0, color: web.text2 },
  summary: { gap: theme.space[4] },
  title: { ...appType.watchTitle, color: web.text1 },
  about: { flexDirection: 'row' },
  description: { ...appText.label, flex: 1, color: web.text2 },
  /** Fades out the end of the description, which is cut off without an ellipsis. */
  fade: {
    alignSelf: 'flex-end',
    marginLeft: -FADE_WIDTH,
    paddingLeft: FADE_WIDTH,
    ...gradientBackground(`linear-gradient(to right, ${web.canvas}00, ${web.canvas} ${FADE_WIDTH}px)`),
  },
  more: { ...appText.label, fontWeight: '700', color: web.text1 },
  owner: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: theme.space[8],
    minHeight: kit.ibtn,
    marginTop: theme.space[12],
  },
  ownLine: { width: '100%' },
  lists: { gap: theme.space[16] },
  pressed: { opacity: 0.6 },
})
