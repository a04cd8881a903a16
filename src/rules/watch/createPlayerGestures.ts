type GestureSide = 'back' | 'center' | 'forward'

export type GestureFeedback =
  | Readonly<{ kind: 'hold'; on: boolean }>
  | Readonly<{ kind: 'seek'; side: 'back' | 'forward'; seconds: number }>

/** The clock and the player functions that the gestures use. `now` returns milliseconds. */
export interface PlayerGestureHost<Timer = ReturnType<typeof setTimeout>> {
  now(): number
  setTimer(action: () => void, ms: number): Timer
  clearTimer(timer: Timer): void
  /** Seeks by this many seconds, backwards when negative. */
  skip(seconds: number): void
  rate(): number
  setRate(rate: number): void
  /** Shows or hides the controls. */
  tap(): void
  feedback(event: GestureFeedback): void
}

type PlayerGestureTokens = Readonly<{
  seekStepSeconds: number
  doubleTapWindowMs: number
  holdDelayMs: number
  holdRate: number
}>

export type GesturePointer = Readonly<{
  /** `x` is measured from the surface's left edge; `x` and `width` are in points. */
  x: number
  width: number
  pointerType: string
  /** Mouse button; 0 is the main one. */
  button?: number
}>

/**
 * Returns which third of the player `x` is in. A double tap in an outer third seeks. The borders between the
 * thirds count as the middle.
 */
export function gestureSide(x: number, width: number): GestureSide {
  if (width <= 0) return 'center'
  if (x * 3 < width) return 'back'
  return x * 3 > width * 2 ? 'forward' : 'center'
}

/**
 * Distinguishes taps, double taps and long presses. A double tap with a finger seeks, so a single tap waits
 * for a possible second one. A mouse never seeks, so a click counts at once.
 */
export function createPlayerGestures<Timer>(
  host: PlayerGestureHost<Timer>,
  { seekStepSeconds, doubleTapWindowMs, holdDelayMs, holdRate }: PlayerGestureTokens,
) {
  let holdTimer: Timer | null = null
  let tapTimer: Timer | null = null
  // The playback rate to restore after a long press; null while there is none.
  let rateBefore: number | null = null
  let lastTap: Readonly<{ at: number; side: GestureSide }> | null = null
  // Number of seeks in the current run of taps.
  let seekCount = 0
  // True when `up` has handled the release, so that the `click` after it is ignored.
  let ignoresClick = false

  function stopHoldTimer() {
    if (holdTimer !== null) host.clearTimer(holdTimer)
    holdTimer = null
  }

  function stopTapTimer() {
    if (tapTimer !== null) host.clearTimer(tapTimer)
    tapTimer = null
  }

  /** Ends a press. Returns true when it was a long press. */
  function endPress(): boolean {
    stopHoldTimer()
    if (rateBefore === null) return false
    host.setRate(rateBefore)
    rateBefore = null
    host.feedback({ kind: 'hold', on: false })
    return true
  }

  function startHold() {
    holdTimer = null
    rateBefore = host.rate() || 1 // with a rate of 0, the video would not continue
    host.setRate(holdRate)
    host.feedback({ kind: 'hold', on: true })
  }

  function tapLater() {
    stopTapTimer()
    tapTimer = host.setTimer(() => {
      tapTimer = null
      host.tap()
    }, doubleTapWindowMs)
  }

  function handleTouch(side: GestureSide) {
    const at = host.now()
    const previous = lastTap && at - lastTap.at <= doubleTapWindowMs ? lastTap : null
    lastTap = { at, side }
    // The first seek needs two quick taps on one side. After that, each quick tap on a side seeks.
    const seeks = side !== 'center' && previous && (previous.side === side || seekCount > 0)
    if (!seeks) {
      seekCount = 0
      tapLater()
      return
    }
    stopTapTimer()
    seekCount = previous.side === side ? seekCount + 1 : 1
    host.skip(side === 'back' ? -seekStepSeconds : seekStepSeconds)
    host.feedback({ kind: 'seek', side, seconds: seekCount * seekStepSeconds })
  }

  return {
    down({ button = 0 }: GesturePointer): void {
      if (button !== 0) return
      endPress()
      holdTimer = host.setTimer(startHold, holdDelayMs)
    },
    up({ x, width, pointerType }: GesturePointer): void {
      const wasLongPress = endPress()
      // A mouse click is left to `click`, which follows.
      if (!wasLongPress && pointerType !== 'touch') return
      ignoresClick = true
      if (!wasLongPress) handleTouch(gestureSide(x, width))
    },
    /** Call when the system cancels the touch, or when it becomes a drag. Earlier taps still count. */
    cancel(): void {
      endPress()
    },
    click(): void {
      if (!ignoresClick) host.tap()
      ignoresClick = false
    },
  }
}
