import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { MediaSource } from '@/client/media'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { SubtitleNotice } from '@/features/playback/SubtitleNotice'
import { SubtitleOverlay } from '@/features/playback/SubtitleOverlay'
import { SubtitleToggle } from '@/features/playback/SubtitleToggle'
import type { SubtitleSeek } from '@/features/playback/useEpisodeSubtitles'
import { useSpecialSubtitles } from '@/features/playback/useSpecialSubtitles'
import { WatchComments } from '@/features/playback/WatchComments'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { useUpdateAsked } from '@/features/support/useUpdateAsked'
import type { VideoPlayer } from '@/platform/video'
import type { SpecialVideo } from '@/rules/playback/specialPlaybackAccess'
import { subtitlePlace } from '@/rules/playback/subtitlePlace'
import { inlineStageHeight } from '@/rules/watch/inlineStageHeight'
import { CornerActions } from '../../CornerActions'
import { PlaybackSettings } from '../../PlaybackSettings'
import { PlayerTransport } from '../../PlayerTransport'
import { useManagedVideoPlayer } from '../../useManagedVideoPlayer'
import { useWatchScroll } from '../../useWatchScroll'
import { WatchPinnedScroll } from '../../WatchPinnedScroll'
import type { Slot } from '../episode/createEpisode'
import { EpisodeVideo } from '../episode/EpisodeVideo'
import { useFullscreenWindow } from '../episode/FullscreenHost'
import { usePlayerSettings } from '../episode/usePlayerSettings'
import { useVerifiedStart } from '../episode/useVerifiedStart'
import { useVideoAspect } from '../episode/useVideoAspect'
import { LeaveButton } from '../LeaveButton'
import { createSpecialPlayback } from './createSpecialPlayback'

interface StandaloneVideoPlayerProps {
  video: SpecialVideo
  detail: WorkDetail
  source: MediaSource
  /** Gets the way to stop the player. */
  suspendRef: Slot<() => void>
  onFailure: () => void
}

/** How often the player tells the time, in seconds: subtitles need it closely. */
const CALM = 5
const CLOSE = 0.25

function setUpPlayer(player: VideoPlayer) {
  player.timeUpdateEventInterval = CALM
  player.staysActiveInBackground = false
}

const follow = (player: VideoPlayer, closely: boolean) =>
  void (player.timeUpdateEventInterval = closely ? CLOSE : CALM)

/** Plays a trailer or special video above the page about it. No place, view or measurement is kept. */
export function StandaloneVideoPlayer(props: StandaloneVideoPlayerProps) {
  const { video, detail, source, suspendRef, onFailure } = props
  const { id, title, mediaVersionId = null } = video
  const { viewer, locale } = useVorda()
  const window = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const page = useWatchScroll()
  const updateAsked = useUpdateAsked()
  const authorized = Boolean(video.streamUrl) && video.ageLocked !== true && !updateAsked

  const { player, ready, initialized, error } = useManagedVideoPlayer(source, setUpPlayer)
  const seekRef = useRef<SubtitleSeek['current']>(() => {})
  const [playback] = useState(() => createSpecialPlayback({ player, duration: video.durationSeconds }))
  useEffect(() => playback.onJump(seconds => seekRef.current(seconds)), [playback])
  const subtitles = useSpecialSubtitles(
    { episodeId: id, mediaVersionId, subtitles: video.subtitles },
    player,
    shown => follow(player, shown),
    seekRef,
  )

  const fail = useEffectEvent(() => onFailure())
  useEffect(() => playback.open(suspendRef, () => fail()), [playback, suspendRef])
  useEffect(
    () => playback.allow(authorized && initialized, ready),
    [playback, authorized, initialized, ready],
  )
  useEffect(() => {
    if (error) fail()
  }, [error])
  useVerifiedStart({
    playback,
    target: { kind: 'video', id },
    viewerId: viewer?.id ?? null,
    locale,
    authorized,
    sourceReady: ready,
  })
  const settings = usePlayerSettings(player, locale, playback.isActive)

  const aspect = useVideoAspect(player, `video:${id}`) ?? 16 / 9
  const landscape = aspect >= 1
  const [fullscreen, setFullscreen] = useState(false)
  const [controls, setControls] = useState(true)
  const [settingsOpen, setSettingsOpen] = useState(false)
  const [conversationOpen, setConversationOpen] = useState(false)
  const [inset, setInset] = useState(0)
  /** In fullscreen, where the window leaves room for the camera. */
  const [measured, setMeasured] = useState({ width: 0, height: 0 })
  const comments = useCommentLayout(conversationOpen, aspect)
  const shown = useSharedValue(0)

  const tellPage = page?.setConversationOpen
  useEffect(() => {
    if (!conversationOpen || !tellPage) return
    tellPage(true)
    return () => tellPage(false)
  }, [conversationOpen, tellPage])

  /** At the end a viewer needs the controls, also one who had put them away. */
  useEffect(() => {
    const subscription = player.addListener('playToEnd', () => setControls(true))
    return () => subscription.remove()
  }, [player])

  function changeFullscreen(next: boolean) {
    setControls(true)
    setSettingsOpen(false)
    setFullscreen(next)
  }

  const alone = inlineStageHeight({
    width: window.width,
    available: window.height - top,
    bottom,
    aspect: 16 / 9,
    landscape: true,
  })
  const inline = {
    height: conversationOpen ? comments.videoHeight : alone,
    zIndex: conversationOpen && !comments.writing ? 13 : 1,
  }
  const box = fullscreen ? measured : { width: window.width, height: inline.height }
  const beside = conversationOpen && !landscape && !fullscreen
  const stage = (
    <View
      testID="player-stage"
      onLayout={({ nativeEvent }) => setMeasured(nativeEvent.layout)}
      style={[styles.stage, fullscreen ? styles.fill : inline]}
    >
      <EpisodeVideo
        player={player}
        box={beside ? { width: comments.videoWidth, height: comments.videoHeight } : null}
        fit={comments.writing ? 'cover' : 'contain'}
        shown={shown}
      />
      <PlayerTransport
        player={player}
        visible={controls}
        onVisible={setControls}
        hold={settingsOpen}
        ended={false}
        onSeek={playback.seek}
        onPlay={playback.play}
        onInset={setInset}
        notice={<SubtitleNotice subtitles={subtitles} />}
        fullscreen={fullscreen}
        wayOut={!fullscreen && <LeaveButton label="header.back" />}
        corner={<CornerActions fullscreen={fullscreen} onFullscreen={() => changeFullscreen(!fullscreen)} />}
        topTools={
          <>
            <SubtitleToggle subtitles={subtitles} />
            <PlaybackSettings
              subtitles={subtitles}
              open={authorized && settingsOpen}
              onOpen={setSettingsOpen}
              disabled={!authorized}
              {...settings}
            />
          </>
        }
      />
      <SubtitleOverlay
        subtitles={subtitles}
        {...subtitlePlace({ stage: box, aspect, controls: controls ? inset : 0, fullscreen })}
      />
    </View>
  )
  useFullscreenWindow(fullscreen ? { stage, landscape, onClose: () => changeFullscreen(false) } : null)

  return (
    <View
      style={styles.fill}
      onLayout={({ nativeEvent }) => comments.room.measure('page', nativeEvent.layout.height)}
    >
      <WatchComments
        episodeId={id}
        thread={{ kind: 'CLIP', id }}
        workSlug={detail.work.slug}
        episodeTitle={title}
        channel={detail.creator}
        onOpenChange={setConversationOpen}
        currentScene={() =>
          ready && mediaVersionId && Number.isFinite(player.currentTime)
            ? { mediaVersionId, offsetSeconds: Math.max(0, player.currentTime) }
            : null
        }
        onSeek={playback.seek}
        room={comments.room}
        sheetHeight={comments.sheetHeight}
      >
        {fullscreen ? <View style={[styles.stage, inline]} /> : stage}
        <View
          style={styles.fill}
          accessibilityElementsHidden={conversationOpen}
          importantForAccessibility={conversationOpen ? 'no-hide-descendants' : 'auto'}
        >
          <WatchPinnedScroll>
            <WatchInfo
              playback={{ episodeId: id, title, workSlug: detail.work.slug }}
              detail={detail}
              video={video}
            />
          </WatchPinnedScroll>
        </View>
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  stage: { width: '100%', backgroundColor: '#000' },
})
