import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useWords } from '@/client/useWords'
import { KProgress } from '@/design/kit/KProgress'
import type { VideoPlayer } from '@/platform/video'
import { clipWords } from '@/rules/shorts/clipWords'
import { touchPosition } from './touchPosition'

interface TimelineProps {
  player: VideoPlayer | null
  active: boolean
  duration: number
}

interface KeyPress {
  nativeEvent: { key: string }
  preventDefault: () => void
}

const STEP_SECONDS = 5

function seek(player: VideoPlayer, seconds: number) {
  player.currentTime = seconds
}

/** The progress bar of a short. Pressing it seeks to the pressed position. */
export function Timeline({ player, active, duration }: TimelineProps) {
  const words = useWords(clipWords)
  const track = useRef<View>(null)
  const length = Math.max(1, duration)
  const [shown, setShown] = useState<{ player: VideoPlayer | null; time: number }>({ player: null, time: 0 })
  const time = shown.player === player ? shown.time : 0
  useEffect(() => {
    if (!player) return
    const tell = (now: number) => setShown({ player, time: now })
    const first = setTimeout(() => tell(player.currentTime))
    const listener = player.addListener('timeUpdate', ({ currentTime }) => tell(currentTime))
    return () => {
      clearTimeout(first)
      listener.remove()
    }
  }, [player])

  function goTo(seconds: number) {
    if (!player || !active) return
    const place = Math.min(length, Math.max(0, seconds))
    seek(player, place)
    setShown({ player, time: place })
  }
  const step = (direction: -1 | 1) => goTo(time + direction * STEP_SECONDS)
  const arrowKeys = {
    onKeyDown: (event: KeyPress) => {
      const { key } = event.nativeEvent
      if (key === 'ArrowLeft') step(-1)
      if (key === 'ArrowRight') step(1)
      /** Otherwise the space bar scrolls to the next short in a browser. */
      if (key === ' ') event.preventDefault()
    },
  }
  return (
    <View {...arrowKeys}>
      <Pressable
        ref={track}
        testID="clip-timeline"
        accessibilityRole="adjustable"
        accessibilityLabel={words('progress')}
        aria-valuemin={0}
        aria-valuemax={Math.round(length)}
        aria-valuenow={Math.round(time)}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
        disabled={!active || !player}
        onPress={press => {
          const place = touchPosition(press)
          if (!place) return
          const { pageX } = place
          track.current?.measureInWindow((left, _top, width) => {
            if (width > 0) goTo(((pageX - left) / width) * length)
          })
        }}
        style={styles.track}
      >
        <KProgress value={time / length} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({ track: { minHeight: 44, justifyContent: 'center' } })
