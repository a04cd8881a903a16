import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useMediaSource } from '@/client/useMediaSource'
import { CornerActions } from '@/features/watch/CornerActions'
import { PlaybackSettings } from '@/features/watch/PlaybackSettings'
import { PlayerTransport } from '@/features/watch/PlayerTransport'
import type { SubtitleState } from '@/features/playback/SubtitleState'
import { useManagedVideoPlayer } from '@/features/watch/useManagedVideoPlayer'
import { VideoView, type VideoPlayer } from '@/platform/video'
import { resolveSubtitlePreference } from '@/rules/playback/subtitlePreference'
import { GallerySection } from './_layout'

const TRACKS = [{ language: 'en' }, { language: 'ko' }, { language: 'es', autoTranslated: true }]
const LANGUAGES = TRACKS.map(({ language }) => language)

const seek = (player: VideoPlayer, seconds: number) => void (player.currentTime = seconds)
const setRate = (player: VideoPlayer, rate: number) => void (player.playbackRate = rate)

/** Skips the beginning, as the sample videos start with a black picture. */
function startInside(player: VideoPlayer) {
  player.addListener('sourceLoad', () => seek(player, 12))
}

function useSubtitles(language: string): SubtitleState {
  const [stored, setStored] = useState({ language, enabled: true, size: 'M' })
  return {
    ...resolveSubtitlePreference(stored, LANGUAGES, 'en'),
    ready: true,
    text: '',
    tracks: TRACKS,
    loading: false,
    error: false,
    storageError: false,
    change: change => setStored(known => ({ ...known, ...change })),
    retry: () => {},
  }
}

interface StageProps {
  film: string
  language?: string
  /** Starts with the layout for fullscreen. */
  full?: boolean
}

function Stage({ film, language = 'es', full = false }: StageProps) {
  const { player } = useManagedVideoPlayer(useMediaSource(`/media/videos/${film}.mp4`, 'LOCAL'), startInside)
  const [visible, setVisible] = useState(true)
  const [open, setOpen] = useState(false)
  const [fullscreen, setFullscreen] = useState(full)
  const [autoplay, setAutoplay] = useState(true)
  const [speed, setSpeed] = useState(1)
  const subtitles = useSubtitles(language)
  const settings = (
    <PlaybackSettings
      subtitles={subtitles}
      open={open}
      onOpen={setOpen}
      autoplay={{ value: autoplay, change: setAutoplay }}
      speed={{
        value: speed,
        change(rate) {
          setRate(player, rate)
          setSpeed(rate)
        },
      }}
      audio={{ value: null, tracks: [], change: () => {} }}
    />
  )
  return (
    <View style={styles.stage}>
      <VideoView player={player} fit="cover" style={styles.video} />
      <PlayerTransport
        player={player}
        visible={visible}
        onVisible={setVisible}
        hold={open}
        ended={false}
        onSeek={seconds => seek(player, seconds)}
        onPlay={() => player.play()}
        onInset={() => {}}
        fullscreen={fullscreen}
        corner={<CornerActions fullscreen={fullscreen} onFullscreen={() => setFullscreen(!fullscreen)} />}
        topTools={settings}
      />
    </View>
  )
}

/** Player controls over two videos, one in each layout. The second has no subtitles in the viewer's language. */
export default function Transport() {
  return (
    <GallerySection name="Player controls">
      <Stage film="snow" />
      <Stage film="harbour" language="ja" full />
    </GallerySection>
  )
}

const styles = StyleSheet.create({
  stage: { height: 440, backgroundColor: 'black', overflow: 'hidden' },
  video: StyleSheet.absoluteFill,
})
