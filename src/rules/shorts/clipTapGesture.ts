export const CLIP_DOUBLE_TAP_MS = 260

type Timer = ReturnType<typeof setTimeout>

type TapClock = Readonly<{
  now: () => number
  set: (callback: () => void, delay: number) => Timer
  clear: (timer: Timer) => void
}>

const SYSTEM_CLOCK: TapClock = {
  now: () => Date.now(),
  set: (callback, delay) => setTimeout(callback, delay),
  clear: timer => clearTimeout(timer),
}

/** Distinguishes single from double taps. Each quick tap after a double tap counts as another double tap. */
export function clipTapGesture(
  onSingle: () => void,
  onDouble: () => void,
  clock = SYSTEM_CLOCK,
  windowMs = CLIP_DOUBLE_TAP_MS,
) {
  let singleTapTimer: Timer | null = null
  let doubleTapUntil = 0

  const stopTimer = () => {
    if (singleTapTimer !== null) clock.clear(singleTapTimer)
    singleTapTimer = null
  }

  return {
    tap(): void {
      const now = clock.now()
      if (singleTapTimer === null && now >= doubleTapUntil) {
        singleTapTimer = clock.set(() => {
          singleTapTimer = null
          onSingle()
        }, windowMs)
        return
      }
      stopTimer()
      doubleTapUntil = now + windowMs
      onDouble()
    },
    cancel(): void {
      stopTimer()
      doubleTapUntil = 0
    },
  }
}
