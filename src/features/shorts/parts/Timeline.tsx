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
  const say = useWords(clipWords)
  const track = useRef<View>(null)
  // At least 1, to avoid a division by zero.
  const length = Math.max(1, duration)
  const [position, setPosition] = useState<{ player: VideoPlayer | null; time: number }>({
    player: null,
    time: 0,
  })
  const time = position.player === player ? position.time : 0
  useEffect(() => {
    if (!player) return
    const showTime = (seconds: number) => setPosition({ player, time: seconds })
    // Shows the position without waiting for the first `timeUpdate`.
    const firstUpdate = setTimeout(() => showTime(player.currentTime))
    const subscription = player.addListener('timeUpdate', ({ currentTime }) => showTime(currentTime))
    return () => {
      clearTimeout(firstUpdate)
      subscription.remove()
    }
  }, [player])

  function seekTo(seconds: number) {
    if (!player || !active) return
    const target = Math.min(length, Math.max(0, seconds))
    seek(player, target)
    setPosition({ player, time: target })
  }
  const step = (direction: -1 | 1) => seekTo(time + direction * STEP_SECONDS)
  const arrowKeys = {
    onKeyDown: (event: KeyPress) => {
      const { key } = event.nativeEvent
      if (key === 'ArrowLeft') step(-1)
      if (key === 'ArrowRight') step(1)
      // Otherwise the space bar scrolls to the next short in a browser.
      if (key === ' ') event.preventDefault()
    },
  }
  return (
    <View {...arrowKeys}>
      <Pressable
        ref={track}
        testID="clip-timeline"
        accessibilityRole="adjustable"
        accessibilityLabel={say('progress')}
        aria-valuemin={0}
        aria-valuemax={Math.round(length)}
        aria-valuenow={Math.round(time)}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
        disabled={!active || !player}
        onPress={press => {
          const touch = touchPosition(press)
          if (!touch) return
          const { pageX } = touch
          track.current?.measureInWindow((left, _top, width) => {
            if (width > 0) seekTo(((pageX - left) / width) * length)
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
