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
  const tapped = useRef<TapPoint | null>(null)
  const single = useEffectEvent(onSingle)
  const double = useEffectEvent(() => {
    if (!onDouble()) return
    const at = tapped.current
    setBursts(before => [...before, { id: (before.at(-1)?.id ?? 0) + 1, at }].slice(-MAX_BURSTS))
  })
  const gesture = useRef<ReturnType<typeof clipTapGesture>>(null)
  useEffect(() => {
    const made = clipTapGesture(
      () => single(),
      () => double(),
    )
    gesture.current = made
    return made.cancel
  }, [])
  /**
   * When the viewer swipes on, cancels a tap that still waits for a second one. Otherwise it would pause the
   * next short.
   */
  const dropTap = useEffectEvent((_active: boolean) => gesture.current?.cancel())
  useEffect(() => dropTap(active), [active])

  return {
    bursts,
    endBurst: (id: number) => setBursts(before => before.filter(burst => burst.id !== id)),
    tap(press: { nativeEvent?: NativeTouchEvent }) {
      const place = touchPosition(press)
      /**
       * Browsers don't report `locationX` and `locationY`. `pageX` and `pageY` have the same values there,
       * because the page fills the window.
       */
      tapped.current = place && { x: place.locationX ?? place.pageX, y: place.locationY ?? place.pageY }
      gesture.current?.tap()
    },
  }
}
