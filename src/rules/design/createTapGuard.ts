/**
 * For this many milliseconds after the screen has changed, taps that were meant for the previous content are
 * ignored.
 */
const GUARD_MS = {
  requested: 250,
  /** Longer, because the viewer does not expect the change. */
  unprompted: 400,
  /** Longest, because another app takes a while to open, and until then the viewer sees no change. */
  otherApp: 1000,
}
/** Two taps count as a double tap if no more time and distance than this is between them. */
const DOUBLE_TAP_MS = 400
const SAME_PLACE_PT = 40

/**
 * Why the guard is active: the viewer opened something, the app showed something unprompted, or another app
 * is about to open.
 */
export type TapGuardCause = keyof typeof GUARD_MS

/** The control that a tap hits. */
export interface PressedControl {
  /** Identifies the control: equal for every tap on it. */
  control: unknown
  /** True while the control is still where it was pressed. */
  isThere: () => boolean
}

export interface Tap {
  x: number
  y: number
  /** When the tap began, in milliseconds. */
  at: number
  on?: PressedControl
  /** Only for a mouse: when it last moved, and whether this click is part of a double click. */
  mouse?: { movedAt: number; repeats: boolean }
}

const NO_TAP: Tap = { x: NaN, y: NaN, at: -Infinity }

/** Rejects taps that were meant for what the screen showed before it changed. */
export function createTapGuard() {
  // Time of the last change, for each cause. With a single time for all causes, a requested change would cut
  // short the longer wait after an unprompted one.
  const changes = new Map<TapGuardCause, number>()
  let lastTap = NO_TAP
  let answeredAt = -Infinity

  /** True for a tap in the place of the last one. With a mouse, it must also be part of a double click. */
  const repeatsLast = ({ x, y, mouse }: Tap) =>
    mouse?.repeats !== false && Math.hypot(x - lastTap.x, y - lastTap.y) < SAME_PLACE_PT
  /** True when the control of the last tap has moved away and this tap hits another one. */
  const isOnNewControl = ({ on }: Tap) =>
    on !== undefined && lastTap.on !== undefined && on.control !== lastTap.on.control && !lastTap.on.isThere()

  function isAccidental(tap: Tap): boolean {
    const isRecent = (cause: TapGuardCause, at: number) => tap.at - at < GUARD_MS[cause]
    const unpromptedAt = changes.get('unprompted') ?? -Infinity
    // A mouse that has moved since the change is aimed at the new content.
    const isAimed = tap.mouse !== undefined && tap.mouse.movedAt > unpromptedAt
    if (isRecent('unprompted', unpromptedAt) && !isAimed) return true
    // In all other cases, only a repeated tap can be accidental.
    if (!repeatsLast(tap)) return false
    const isDoubleTap = tap.at - lastTap.at < DOUBLE_TAP_MS
    const followsAnswer = tap.at - answeredAt < GUARD_MS.requested
    // True when the screen has changed since the last tap, and this tap soon follows that tap or change.
    const hasJustChanged = [...changes].some(
      ([cause, at]) => lastTap.at <= at && (isDoubleTap || isRecent(cause, at)),
    )
    return hasJustChanged || ((isDoubleTap || followsAnswer) && isOnNewControl(tap))
  }

  return {
    changed: (cause: TapGuardCause, at: number) => void changes.set(cause, at),
    /**
     * Call when a button's action has succeeded or failed. The button may now disappear, so for a moment, a
     * second tap that hits another control in its place is ignored.
     */
    answered: (at: number) => void (answeredAt = at),
    /**
     * Call once for each tap. Returns false if the tap was probably meant for earlier content. Otherwise
     * stores the tap, because the next one is compared with it.
     */
    accept(tap: Tap): boolean {
      if (isAccidental(tap)) return false
      lastTap = tap
      return true
    },
  }
}
