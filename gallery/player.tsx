import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useMediaSource } from '@/client/useMediaSource'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { web } from '@/design/theme'
import { useManagedVideoPlayer } from '@/features/watch/useManagedVideoPlayer'
import { VideoView, type VideoPlayer } from '@/platform/video'
import { GallerySection, Row } from './_layout'

const FILMS = {
  Harbour: ['/media/videos/harbour.mp4', 'LOCAL'],
  Snow: ['/media/videos/snow.mp4', 'LOCAL'],
  'Snow as a stream': ['/media/videos/snow/master.m3u8', 'MUX'],
} as const
const films = Object.keys(FILMS) as (keyof typeof FILMS)[]

const updateFourTimesPerSecond = (player: VideoPlayer) => void (player.timeUpdateEventInterval = 0.25)
const seek = (player: VideoPlayer, seconds: number) => void (player.currentTime = seconds)

function usePlayerState(player: VideoPlayer) {
  const [state, setState] = useState({ seconds: 0, duration: 0, playing: false, size: '' })
  useEffect(() => {
    const learn = (news: Partial<typeof state>) => setState(known => ({ ...known, ...news }))
    const subscriptions = [
      player.addListener('timeUpdate', ({ currentTime }) => learn({ seconds: currentTime })),
      player.addListener('sourceLoad', ({ duration }) => learn({ duration })),
      player.addListener('playingChange', ({ isPlaying }) => learn({ playing: isPlaying })),
      player.addListener('videoTrackChange', ({ videoTrack }) =>
        learn({ size: videoTrack ? `${videoTrack.size.width} × ${videoTrack.size.height}` : '' }),
      ),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [player])
  return state
}

/** Plays the sample videos in the player that all screens with a video use. */
export default function Player() {
  const [film, setFilm] = useState(films[0] ?? 'Harbour')
  const [below, setBelow] = useState(false)
  const [address, kind] = FILMS[film]
  const { player, ready } = useManagedVideoPlayer(useMediaSource(address, kind), updateFourTimesPerSecond)
  const { seconds, duration, playing, size } = usePlayerState(player)
  const picture = <VideoView player={player} style={styles.video} />
  return (
    <GallerySection name="Player">
      {!below && picture}
      <Row>
        {films.map(name => (
          <KButton key={name} size="s" disabled={name === film} onPress={() => setFilm(name)}>
            {name}
          </KButton>
        ))}
      </Row>
      <Row>
        <KButton size="s" disabled={!ready} onPress={() => (playing ? player.pause() : player.play())}>
          {playing ? 'Pause' : 'Play'}
        </KButton>
        <KButton size="s" disabled={!ready} onPress={() => seek(player, 20)}>
          To second 20
        </KButton>
        <KButton size="s" onPress={() => setBelow(!below)}>
          Show elsewhere
        </KButton>
      </Row>
      <Text style={styles.text}>{`${seconds.toFixed(1)} of ${duration.toFixed(0)} s, ${size}`}</Text>
      {below && <View>{picture}</View>}
    </GallerySection>
  )
}

const styles = StyleSheet.create({
  video: { height: 320 },
  text: { ...appText.body, color: web.text1 },
})
