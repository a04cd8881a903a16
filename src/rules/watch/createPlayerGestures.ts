type GestureSide = 'back' | 'center' | 'forward'

export type GestureFeedback =
  | Readonly<{ kind: 'hold'; on: boolean }>
  | Readonly<{ kind: 'seek'; side: 'back' | 'forward'; seconds: number }>

/** What the gestures read and do. Times are in milliseconds. */
export interface PlayerGestureHost<Timer = ReturnType<typeof setTimeout>> {
  now(): number
  setTimer(action: () => void, ms: number): Timer
  clearTimer(timer: Timer): void
  /** Jumps back when the seconds are below 0. */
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
  /** Both in points; x counts from the left edge of the surface. */
  x: number
  width: number
  pointerType: string
  /** 0 is the main button. */
  button?: number
}>

/** The outer thirds jump; their inner edges belong to the middle. */
export function gestureSide(x: number, width: number): GestureSide {
  if (width <= 0) return 'center'
  if (x * 3 < width) return 'back'
  return x * 3 > width * 2 ? 'forward' : 'center'
}

/**
 * Tells a tap, a double tap and a long press apart. A mouse or a pen only taps and holds; a finger
 * also jumps, so its single tap waits to see whether another one follows.
 */
export function createPlayerGestures<Timer>(
  host: PlayerGestureHost<Timer>,
  { seekStepSeconds, doubleTapWindowMs, holdDelayMs, holdRate }: PlayerGestureTokens,
) {
  let holdTimer: Timer | null = null
  let tapTimer: Timer | null = null
  /** The rate to return to while a hold is on. */
  let rateBefore: number | null = null
  let lastTap: Readonly<{ at: number; side: GestureSide }> | null = null
  /** How many jumps the taps of one run have made. */
  let streak = 0
  /** The release has been acted on, so the click that follows it means nothing. */
  let consumed = false

  function stopHoldTimer() {
    if (holdTimer !== null) host.clearTimer(holdTimer)
    holdTimer = null
  }

  function stopTapTimer() {
    if (tapTimer !== null) host.clearTimer(tapTimer)
    tapTimer = null
  }

  /** Whether the press had become a hold. */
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
    rateBefore = host.rate() || 1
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

  function touched(side: GestureSide) {
    const at = host.now()
    const previous = lastTap && at - lastTap.at <= doubleTapWindowMs ? lastTap : null
    lastTap = { at, side }
    if (side === 'center' || !previous || (previous.side !== side && streak === 0)) {
      streak = 0
      tapLater()
      return
    }
    stopTapTimer()
    streak = previous.side === side ? streak + 1 : 1
    host.skip(side === 'back' ? -seekStepSeconds : seekStepSeconds)
    host.feedback({ kind: 'seek', side, seconds: streak * seekStepSeconds })
  }

  return {
    down({ button = 0 }: GesturePointer): void {
      if (button !== 0) return
      endPress()
      holdTimer = host.setTimer(startHold, holdDelayMs)
    },
    up({ x, width, pointerType }: GesturePointer): void {
      const held = endPress()
      if (!held && pointerType !== 'touch') return
      consumed = true
      if (!held) touched(gestureSide(x, width))
    },
    /** The touch was taken away. */
    cancel(): void {
      endPress()
    },
    click(): void {
      if (!consumed) host.tap()
      consumed = false
    },
  }
}
