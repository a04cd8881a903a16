/** Nobody sees something new and hits it on purpose sooner. */
const UNSEEN_MS = 250
/** A phone takes a while to bring up another app, and nothing shows that it is on its way. */
const LEAVING_MS = 1000
/** Two taps that were meant as one land no further apart. */
const SAME_PLACE_PT = 40

/**
 * How something else came to lie under the finger: the viewer asked for it, it came up by itself, or it is another app
 * that the viewer asked for.
 */
export type ChangeUnderFinger = 'asked' | 'uninvited' | 'outside'

export interface Tap {
  x: number
  y: number
  /** When it began. */
  at: number
  /** A mouse tells where it was going and how often it clicks; a finger is there all at once. */
  mouse?: { movedAt: number; repeats: boolean }
}

/** Tells a tap that is meant for what it hits from one that was meant for what lay there before. */
export function createTapGuard() {
  let change = { at: -Infinity, how: 'asked' as ChangeUnderFinger }
  let last = { x: NaN, y: NaN, at: -Infinity }

  /** The tap before it was made before the change, and at the same place. */
  const repeatsLast = ({ x, y, mouse }: Tap) =>
    mouse?.repeats !== false && last.at <= change.at && Math.hypot(x - last.x, y - last.y) < SAME_PLACE_PT
  const isAimed = ({ mouse }: Tap) => mouse !== undefined && mouse.movedAt > change.at

  return {
    changed: (how: ChangeUnderFinger, at: number) => void (change = { how, at }),
    hasChangedSince: (at: number): boolean => change.at >= at,
    isMeant(tap: Tap): boolean {
      const since = tap.at - change.at
      const isNew = since < (change.how === 'outside' ? LEAVING_MS : UNSEEN_MS)
      const isBlind = change.how === 'uninvited' ? !isAimed(tap) : repeatsLast(tap)
      if (since < 0 || (isNew && isBlind)) return false
      last = tap
      return true
    },
  }
}
