/** Nobody sees something new and hits it on purpose sooner. */
const UNSEEN_MS = {
  requested: 250,
  /** It takes as long to slide in, and nobody waits for it. */
  unprompted: 400,
  /** A phone takes a while to bring up another app, and nothing shows that it is on its way. */
  otherApp: 1000,
}
/** Two taps that were meant as one follow within this time, and land no further apart. */
const PAIR_MS = 400
const SAME_PLACE_PT = 40

/**
 * How something else came to lie under the finger: the viewer asked for it, it came up over the page by itself, or it is
 * another app that the viewer asked for.
 */
export type TapGuardCause = keyof typeof UNSEEN_MS

/** What a tap presses. */
export interface Pressed {
  /** The same for each tap on the same thing. */
  control: unknown
  /** Whether it still lies where it was pressed. */
  isThere: () => boolean
}

export interface Tap {
  x: number
  y: number
  /** When it began. */
  at: number
  on?: Pressed
  /** A mouse tells where it was going and how often it clicks; a finger is there all at once. */
  mouse?: { movedAt: number; repeats: boolean }
}

const NONE: Tap = { x: NaN, y: NaN, at: -Infinity }

/** Tells a tap that is meant for what it hits from one that was meant for what lay there before. */
export function createTapGuard() {
  /** When each kind came last: what came up by itself is no sooner seen because something else changes. */
  const changes = new Map<TapGuardCause, number>()
  let last = NONE
  let answeredAt = -Infinity

  const repeatsLast = ({ x, y, mouse }: Tap) =>
    mouse?.repeats !== false && Math.hypot(x - last.x, y - last.y) < SAME_PLACE_PT
  /** What the last tap pressed has made way for something else. */
  const hasSlid = ({ on }: Tap) =>
    on !== undefined && last.on !== undefined && on.control !== last.on.control && !last.on.isThere()

  function isBlind(tap: Tap): boolean {
    const isNew = (how: TapGuardCause, at: number) => tap.at - at < UNSEEN_MS[how]
    const cameAt = changes.get('unprompted') ?? -Infinity
    if (isNew('unprompted', cameAt) && (!tap.mouse || tap.mouse.movedAt <= cameAt)) return true
    if (!repeatsLast(tap)) return false
    const isPair = tap.at - last.at < PAIR_MS
    const isAnswered = tap.at - answeredAt < UNSEEN_MS.requested
    const hasChanged = [...changes].some(([how, at]) => last.at <= at && (isPair || isNew(how, at)))
    return hasChanged || ((isPair || isAnswered) && hasSlid(tap))
  }

  return {
    changed: (how: TapGuardCause, at: number) => void changes.set(how, at),
    /** What a button has asked for is done or refused, which may take the button away. */
    answered: (at: number) => void (answeredAt = at),
    isMeant(tap: Tap): boolean {
      if (isBlind(tap)) return false
      last = tap
      return true
    },
  }
}
