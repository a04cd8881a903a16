import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, type View } from 'react-native'
import { useWords } from '@/client/useWords'
import { KProgress } from '@/design/kit/KProgress'
import type { VideoPlayer } from '@/platform/video'
import { clipWords } from '@/rules/shorts/clipWords'

interface TimelineProps {
  player: VideoPlayer | null
  active: boolean
  duration: number
}

const STEP_SECONDS = 5

function seek(player: VideoPlayer | null, seconds: number, length: number) {
  if (player) player.currentTime = Math.min(length, Math.max(0, seconds))
}

/** How far a short has played; a press goes to a place in it. */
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

  const goTo = (seconds: number) => seek(player, seconds, length)
  return (
    <Pressable
      ref={track}
      testID="clip-timeline"
      accessibilityRole="adjustable"
      accessibilityLabel={words('progress')}
      aria-valuemin={0}
      aria-valuemax={Math.round(length)}
      aria-valuenow={Math.round(time)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        goTo(time + (nativeEvent.actionName === 'increment' ? STEP_SECONDS : -STEP_SECONDS))
      }
      disabled={!active || !player}
      onPress={({ nativeEvent }) => {
        const { pageX } = nativeEvent
        track.current?.measureInWindow((left, _top, width) => {
          if (width > 0) goTo(((pageX - left) / width) * length)
        })
      }}
      style={styles.track}
    >
      <KProgress value={time / length} />
    </Pressable>
  )
}

const styles = StyleSheet.create({ track: { minHeight: 44, justifyContent: 'center' } })
