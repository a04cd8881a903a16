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
  window = CLIP_DOUBLE_TAP_MS,
) {
  let pending: Timer | null = null
  let quietUntil = 0

  const stop = () => {
    if (pending !== null) clock.clear(pending)
    pending = null
  }

  return {
    tap(): void {
      const now = clock.now()
      if (pending === null && now >= quietUntil) {
        pending = clock.set(() => {
          pending = null
          onSingle()
        }, window)
        return
      }
      stop()
      quietUntil = now + window
      onDouble()
    },
    cancel(): void {
      stop()
      quietUntil = 0
    },
  }
}
