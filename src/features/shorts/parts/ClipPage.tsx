import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import type { ClipFeedItem } from '@/contract/catalog'
import { appColumn } from '@/design/appStyles'
import { useOpenSignIn } from '@/design/navigation/useOpenSignIn'
import { web } from '@/design/theme'
import { useLargeScreen } from '@/design/useLargeScreen'
import { InertView } from '@/platform/inertPage'
import type { VideoPlayer } from '@/platform/video'
import { onlyInBrowsers } from '@/platform/webOnly'
import { fadeGradient, gradientBackground } from '@/rules/design/gradientBackground'
import { Scrim } from '@/frame/Scrim'
import { ClipCaption } from './ClipCaption'
import { CommentFieldButton } from './CommentFieldButton'
import { ClipRail } from './ClipRail'
import { ClipTouchArea } from './ClipTouchArea'
import { ClipVideo, type ClipVideoSize } from './ClipVideo'
import { Timeline } from './Timeline'
import type { OpenCommentsRequest } from './useClipComments'
import { useClipEngagement } from './useClipEngagement'
import { usePlaybackBlockReason } from './usePlaybackBlockReason'

interface ClipPageProps {
  item: ClipFeedItem
  height: number
  /** Size of the video while comments are open; null when the video fills the page. */
  box: ClipVideoSize | null
  /** Height of the comment field and of everything below it, in points. */
  bottom: number
  player: VideoPlayer | null
  active: boolean
  /** True when a link to a comment of this short opened the page. */
  opensComments: boolean
  failed: boolean
  paused: boolean
  muted: boolean
  onTogglePlay: () => void
  onToggleMute: () => void
  onComments: (request: OpenCommentsRequest) => void
  onRetry: () => void
}

export const CLIP_COMMENT_FIELD_HEIGHT = 44

/** Minimum width of the controls, in points: that of a small phone. */
const MIN_CONTROLS_WIDTH = 360

/** Returns the width of the controls over the video. On large screens, they are as wide as the video. */
function useControlsWidth({ width, height }: ClipFeedItem, pageHeight: number): number | '100%' {
  if (!useLargeScreen()) return '100%'
  const videoWidth = height > 0 ? (pageHeight * width) / height : 0
  return Math.min(Math.max(videoWidth, MIN_CONTROLS_WIDTH), appColumn.maxWidth)
}

export function ClipPage(props: ClipPageProps) {
  const { item, height, box, bottom, player, active, opensComments, onComments } = props
  const { failed, paused, muted, onTogglePlay, onToggleMute, onRetry } = props
  const { viewer } = useVorda()
  const signIn = useOpenSignIn()
  const insets = useSafeAreaInsets()
  const engagement = useClipEngagement(item, active)
  const controlsStyle = [styles.over, { width: useControlsWidth(item, height) }]
  const blockReason = usePlaybackBlockReason(active && !paused ? player : null)

  function openComments(focus?: number) {
    const { commentTotal: total, refreshComments: refresh, thread } = engagement
    onComments({ thread, total, refresh, channel: item.channel, focus })
  }
  function writeComment() {
    if (!viewer) return signIn()
    // Each new value focuses the comment field.
    openComments(Date.now())
  }
  const openLinkedComments = useEffectEvent(() => openComments())
  useEffect(() => {
    if (opensComments) openLinkedComments()
  }, [opensComments])

  // How far floating elements reach above the safe area at the bottom of the page, in points.
  const coveredHeight = bottom - CLIP_COMMENT_FIELD_HEIGHT - insets.bottom
  const timelineBottom = bottom - 4
  // The caption and the buttons end above the timeline's touch area, which is 44 points high and would
  // otherwise cover the link in the caption's last line.
  const controlsBottom = timelineBottom + 44
  return (
    <View testID="clip-page" style={[styles.page, { height }]}>
      <ClipVideo item={item} player={player} box={box} keepPoster={blockReason === 'autoplay'} />
      {!box && <Scrim foot={coveredHeight / height} />}
      {!box && (
        <View style={controlsStyle}>
          <View style={styles.side} />
        </View>
      )}
      <ClipTouchArea
        active={active}
        height={height}
        uncoveredHeight={box?.height ?? height - coveredHeight}
        startsOnTap={paused || blockReason !== null}
        loading={!player}
        failed={failed}
        paused={paused}
        muted={muted}
        onTogglePlay={onTogglePlay}
        onToggleMute={onToggleMute}
        onRetry={onRetry}
        onDoubleTap={engagement.likeOnly}
      />
      {/* Open comments cover these controls, so screen readers and keyboards must skip them. */}
      <InertView covered={box !== null} style={controlsStyle}>
        <ClipCaption item={item} bottom={controlsBottom} covered={box !== null} error={engagement.error} />
        <View style={[styles.foot, { bottom: timelineBottom }]}>
          <Timeline player={player} active={active} duration={item.durationSeconds} />
        </View>
        {/* While comments are open, this button is hidden but stays mounted, so that it can get the focus
            back when they close. */}
        <CommentFieldButton
          onPress={writeComment}
          layout={[styles.foot, { bottom: bottom - CLIP_COMMENT_FIELD_HEIGHT + 8 }, box && styles.away]}
        />
        <ClipRail
          item={item}
          engagement={engagement}
          onComments={onComments}
          layout={[styles.rail, { bottom: controlsBottom }]}
        />
      </InertView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: {
    overflow: 'hidden',
    backgroundColor: web.canvas,
    // Otherwise the moving timeline changes the layout of the whole feed, and Safari may then return to this page
    // while the viewer scrolls to the next one.
    ...onlyInBrowsers<object>({ contain: 'strict' }),
  },
  over: { position: 'absolute', height: '100%', alignSelf: 'center', pointerEvents: 'box-none' },
  /**
   * Darkens the right side of the video, so that the buttons' white labels are readable on a bright picture.
   */
  side: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 190,
    pointerEvents: 'none',
    ...gradientBackground(
      fadeGradient(
        '#000000',
        [
          [0, 0.42],
          [0.25, 0.34],
          [0.5, 0.19],
          [0.75, 0.06],
          [1, 0],
        ],
        'to left',
      ),
    ),
  },
  foot: { position: 'absolute', left: 16, right: 76 },
  away: { display: 'none' },
  rail: { position: 'absolute', right: 4 },
})
