import { router } from 'expo-router'
import { use, useState, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { goTo } from '@/design/navigation/goTo'
import { useLargeText } from '@/design/useLargeText'
import { AirPlayNotice, useAirPlayActive } from '@/features/playback/AirPlayNotice'
import { CastStage } from '@/features/playback/CastStage'
import { SubtitleNotice } from '@/features/playback/SubtitleNotice'
import { SubtitleOverlay } from '@/features/playback/SubtitleOverlay'
import { SubtitleToggle } from '@/features/playback/SubtitleToggle'
import { TvButtons } from '@/features/playback/TvButtons'
import { href } from '@/platform/links'
import { subtitleLayout } from '@/rules/playback/subtitleLayout'
import { CornerActions } from '../../CornerActions'
import { PlaybackSettings } from '../../PlaybackSettings'
import { PlayerTransport } from '../../PlayerTransport'
import type { useEpisodeAutoplay } from '../../useEpisodeAutoplay'
import { IsWatchFoldingContext } from '../../useWatchFold'
import { LeavePageButton } from '../LeavePageButton'
import { PlayerVideo } from '../page/PlayerVideo'
import type { PlayerPageState } from '../page/usePlayerPage'
import { PlayerCloseButton } from '../PlayerCloseButton'
import { EndCard } from './EndCard'
import type { EpisodePlayerProps } from './EpisodePlayerProps'
import { PlaybackFailureCover } from './PlaybackFailureCover'
import { ReportPlaybackButton } from './ReportPlaybackButton'
import { UpNextChip, upNextChipHeight } from './UpNextChip'
import type { useEpisodePlayer } from './useEpisodePlayer'
import { usePlayerSettings } from './usePlayerSettings'

/** Free space below the controls in fullscreen, in points. */
const FULLSCREEN_BOTTOM_SPACE = 24

interface EpisodeStageProps extends Pick<
  EpisodePlayerProps,
  'playback' | 'authorized' | 'nextLocked' | 'nextEpisode'
> {
  episodePlayer: ReturnType<typeof useEpisodePlayer>
  autoplay: ReturnType<typeof useEpisodeAutoplay>
  /** True at the end of an episode that is followed by another one. */
  ended: boolean
  notice: ReactNode
  onNext: () => void
  page: PlayerPageState
}

/** The video with everything that is shown over it. */
export function EpisodeStage(props: EpisodeStageProps) {
  const { playback, authorized, episodePlayer, autoplay, ended, notice, onNext, page } = props
  const { nextLocked, nextEpisode } = props
  const { conversationOpen, fullscreen, changeFullscreen, controlsVisible, settingsOpen, low } = page
  const { episode, state, tv, trouble, subtitles } = episodePlayer
  const { player } = episode
  const { casting } = tv
  const { episodeId, workSlug, nextEpisodeId } = playback
  const { locale } = useVorda()
  const settings = usePlayerSettings(player, locale, episode.isActive)
  const airPlayActive = useAirPlayActive(player)
  const { fontScale } = useWindowDimensions()
  const largeText = useLargeText()
  const folding = use(IsWatchFoldingContext)
  const [controlsHeight, setControlsHeight] = useState(0)
  const [stageSize, setStageSize] = useState({ width: 0, height: 0 })

  // Height of the visible controls at the bottom. While a TV plays, they are hidden.
  const visibleControlsHeight = controlsVisible && !casting ? controlsHeight : 0
  // True when the button for the next episode belongs to the controls, because a low video has no room for it
  // above them.
  const chipAmongControls = low && controlsVisible && !casting
  const offersNext = authorized && !trouble && state.upNext && nextEpisodeId !== null
  // True when the button for the next episode is shown. If the controls have no room for it, the button
  // appears only while they are hidden. The controls for a TV never hide, so a low video leaves the button out.
  const showsChip = offersNext && !(casting && low) && !(chipAmongControls && page.tight)
  const chipBottom = Math.max(visibleControlsHeight, fullscreen ? FULLSCREEN_BOTTOM_SPACE : 0)
  const chipTop = showsChip && !chipAmongControls ? chipBottom + upNextChipHeight(fontScale) : 0
  const subtitleBox = subtitleLayout({
    stage: stageSize,
    aspect: page.aspect,
    controls: visibleControlsHeight,
    offers: showsChip && chipAmongControls,
    fullscreen,
    fontScale,
  })
  // On a narrow page, the clock leaves out the duration for buttons that may share its line: those in the
  // middle of a tight video, or the next episode's in large text.
  const briefClock = page.narrow && (page.tight || (showsChip && largeText))
  /** `bottom` is null when the button is one of the controls. */
  const renderUpNextChip = (bottom: number | null) => (
    <UpNextChip
      price={nextLocked ? (nextEpisode?.priceCoins ?? null) : null}
      bottom={bottom}
      onPress={onNext}
    />
  )

  // True when something else, such as the end card, replaces the controls. `leaveButton` is then rendered
  // here. In fullscreen it is needed only then, because the controls have their own button to exit.
  const controlsReplaced = ended || trouble || casting
  const leaveButton = fullscreen
    ? controlsReplaced && (
        <PlayerCloseButton label="playerTransport.exitFullscreen" onPress={() => changeFullscreen(false)} />
      )
    : !conversationOpen && <LeavePageButton label="watch.minimize" />

  const playbackSettings = (
    <PlaybackSettings
      subtitles={subtitles}
      open={authorized && settingsOpen}
      onOpen={page.setSettingsOpen}
      autoplay={nextEpisodeId === null ? undefined : { value: autoplay.enabled, change: autoplay.change }}
      disabled={!authorized}
      {...settings}
    />
  )

  function reportProblem() {
    if (fullscreen) changeFullscreen(false)
    goTo(`/support?episodeId=${encodeURIComponent(episodeId)}`)
  }

  const video = !casting && (
    <PlayerVideo player={player} {...page.picture} onFirstFrame={episodePlayer.handleFirstFrame} />
  )
  // While the page shrinks into the mini player, only the picture is visible.
  if (folding) return <View style={styles.stage}>{video}</View>
  return (
    <View
      testID="player-stage"
      onLayout={({ nativeEvent }) => setStageSize(nativeEvent.layout)}
      style={[styles.stage, { pointerEvents: authorized ? 'auto' : 'none' }]}
    >
      {video}
      {!casting && <AirPlayNotice active={airPlayActive} label={message(locale, 'tv.playingOnTv')} />}
      {casting && !ended && (
        <CastStage
          cast={tv}
          onReplay={episode.replay}
          topTools={
            <>
              <TvButtons label={message(locale, 'tv.watchOnTv')} airPlay={false} />
              <SubtitleToggle subtitles={subtitles} />
              {playbackSettings}
            </>
          }
        />
      )}
      {!casting && !trouble && (
        <PlayerTransport
          player={player}
          visible={controlsVisible}
          onVisible={page.setControlsVisible}
          hold={settingsOpen}
          blocked={!authorized}
          ended={ended}
          onSeek={episode.seekTo}
          onPlay={episode.play}
          onInset={setControlsHeight}
          fullscreen={fullscreen}
          tight={page.tight}
          briefClock={briefClock}
          corner={
            <>
              {showsChip && chipAmongControls && renderUpNextChip(null)}
              <CornerActions fullscreen={fullscreen} onFullscreen={() => changeFullscreen(!fullscreen)} />
            </>
          }
          leaveButton={leaveButton}
          notice={!page.tight && <SubtitleNotice subtitles={subtitles} singleLine={low && !fullscreen} />}
          topTools={
            <>
              {authorized && episodePlayer.castable && <TvButtons label={message(locale, 'tv.watchOnTv')} />}
              <ReportPlaybackButton onPress={reportProblem} />
              <SubtitleToggle subtitles={subtitles} />
              {playbackSettings}
            </>
          }
        />
      )}
      {!casting && !trouble && !ended && (
        <SubtitleOverlay
          subtitles={subtitles}
          {...subtitleBox}
          bottom={Math.max(subtitleBox.bottom, chipTop)}
        />
      )}
      {trouble && (
        <PlaybackFailureCover
          trouble={trouble}
          brief={low && largeText}
          onRetry={episode.renewal.retry}
          onLeave={() => router.dismissTo(href(`/work/${encodeURIComponent(workSlug)}`))}
        />
      )}
      {ended && (
        <EndCard
          next={nextEpisode}
          locked={nextLocked}
          seconds={autoplay.running ? autoplay.seconds : null}
          bottom={visibleControlsHeight}
          low={low}
          tight={page.tight}
          onNext={onNext}
          onCancel={autoplay.cancel}
          onReplay={episode.replay}
          onStopTv={casting ? tv.stop : null}
        />
      )}
      {controlsReplaced && leaveButton}
      {showsChip && !chipAmongControls && renderUpNextChip(chipBottom)}
      {notice}
    </View>
  )
}

const styles = StyleSheet.create({ stage: { flex: 1, backgroundColor: '#000' } })
