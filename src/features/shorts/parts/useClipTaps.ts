import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { NativeTouchEvent } from 'react-native'
import { clipTapGesture } from '@/rules/shorts/clipTapGesture'
import type { TapPoint } from './HeartBurst'
import { touchPosition } from './touchPosition'

interface ClipTapsOptions {
  active: boolean
  onSingle: () => void
  /** Called on a double tap. Returns true if the heart should appear. */
  onDouble: () => boolean
}

const MAX_BURSTS = 4

/** Distinguishes single from double taps on a short, and returns the hearts to show for double taps. */
export function useClipTaps({ active, onSingle, onDouble }: ClipTapsOptions) {
  const [bursts, setBursts] = useState<readonly { id: number; at: TapPoint | null }[]>([])
  const tapPoint = useRef<TapPoint | null>(null)
  const single = useEffectEvent(onSingle)
  const double = useEffectEvent(() => {
    if (!onDouble()) return
    const at = tapPoint.current
    setBursts(before => [...before, { id: (before.at(-1)?.id ?? 0) + 1, at }].slice(-MAX_BURSTS))
  })
  const gesture = useRef<ReturnType<typeof clipTapGesture>>(null)
  useEffect(() => {
    const newGesture = clipTapGesture(
      () => single(),
      () => double(),
    )
    gesture.current = newGesture
    return newGesture.cancel
  }, [])
  // When the viewer swipes on, cancels a tap that still waits for a second one. Otherwise it would pause the
  // next short.
  const cancelPendingTap = useEffectEvent((_active: boolean) => gesture.current?.cancel())
  useEffect(() => cancelPendingTap(active), [active])

  return {
    bursts,
    endBurst: (id: number) => setBursts(before => before.filter(burst => burst.id !== id)),
    tap(press: { nativeEvent?: NativeTouchEvent }) {
      const touch = touchPosition(press)
      // Browsers don't report `locationX` and `locationY`. `pageX` and `pageY` have the same values there,
      // because the page fills the window.
      tapPoint.current = touch && { x: touch.locationX ?? touch.pageX, y: touch.locationY ?? touch.pageY }
      gesture.current?.tap()
    },
  }
}
