import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { SubtitleNotice } from '@/features/playback/SubtitleNotice'
import { SubtitleOverlay } from '@/features/playback/SubtitleOverlay'
import type { SubtitleState } from '@/features/playback/SubtitleState'
import { SubtitleToggle } from '@/features/playback/SubtitleToggle'
import { TvButtons } from '@/features/playback/TvButtons'
import type { VideoPlayer } from '@/platform/video'
import { subtitleLayout } from '@/rules/playback/subtitleLayout'
import { CornerActions } from '../../CornerActions'
import { PlaybackSettings } from '../../PlaybackSettings'
import { PlayerTransport } from '../../PlayerTransport'
import { usePlayerSettings } from '../episode/usePlayerSettings'
import { LeavePageButton } from '../LeavePageButton'
import { PlayerVideo } from '../page/PlayerVideo'
import type { PlayerPageState } from '../page/usePlayerPage'
import type { SpecialPlayback } from './createSpecialPlayback'

interface StandaloneVideoStageProps {
  player: VideoPlayer
  playback: SpecialPlayback
  subtitles: SubtitleState
  authorized: boolean
  page: PlayerPageState
}

/** A trailer or special video with its controls and subtitles. */
export function StandaloneVideoStage({
  player,
  playback,
  subtitles,
  authorized,
  page,
}: StandaloneVideoStageProps) {
  const { locale } = useVorda()
  const settings = usePlayerSettings(player, locale, playback.isActive)
  const { fontScale } = useWindowDimensions()
  const [controlsHeight, setControlsHeight] = useState(0)
  const [stageSize, setStageSize] = useState({ width: 0, height: 0 })
  const { aspect, controlsVisible, fullscreen, settingsOpen } = page
  return (
    <View
      testID="player-stage"
      onLayout={({ nativeEvent }) => setStageSize(nativeEvent.layout)}
      style={styles.stage}
    >
      <PlayerVideo player={player} {...page.picture} />
      <PlayerTransport
        player={player}
        visible={controlsVisible}
        onVisible={page.setControlsVisible}
        hold={settingsOpen}
        ended={false}
        onSeek={playback.seek}
        onPlay={playback.play}
        onInset={setControlsHeight}
        notice={!page.tight && <SubtitleNotice subtitles={subtitles} singleLine={page.low && !fullscreen} />}
        fullscreen={fullscreen}
        tight={page.tight}
        briefClock={page.tight && page.narrow}
        leaveButton={!fullscreen && <LeavePageButton label="header.back" />}
        corner={
          <CornerActions fullscreen={fullscreen} onFullscreen={() => page.changeFullscreen(!fullscreen)} />
        }
        topTools={
          <>
            {/* The service provides Google Cast sources for episodes only. */}
            <TvButtons label={message(locale, 'tv.watchOnTv')} googleCast={false} />
            <SubtitleToggle subtitles={subtitles} />
            <PlaybackSettings
              subtitles={subtitles}
              open={authorized && settingsOpen}
              onOpen={page.setSettingsOpen}
              disabled={!authorized}
              {...settings}
            />
          </>
        }
      />
      <SubtitleOverlay
        subtitles={subtitles}
        {...subtitleLayout({
          stage: stageSize,
          aspect,
          controls: controlsVisible ? controlsHeight : 0,
          fullscreen,
          fontScale,
        })}
      />
    </View>
  )
}

const styles = StyleSheet.create({ stage: { flex: 1, backgroundColor: '#000' } })
