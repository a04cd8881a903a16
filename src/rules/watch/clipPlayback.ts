/** The part of a video player that the gate works. */
interface GatedPlayer {
  readonly playing: boolean
  /** Told to play, and not to pause since. Players also stop by themselves, which is no wish of the viewer's. */
  readonly running?: boolean
  /** In seconds. */
  currentTime: number
  play(): void
  pause(): void
}

export type PlayGateOptions = Readonly<{
  /** A further permission. Its owner calls `holdChanged` when the answer may have changed. */
  allowed?: () => boolean
  /** Whether the viewer wants it playing at first. */
  initial?: boolean
  /** Keeps the viewer's wish for the next time. */
  save?: (playing: boolean) => void
  /** The player comes from another gate: it is at its place, and plays on when all of this holds already. */
  goesOn?: Readonly<{ focused: boolean; foreground: boolean; ready: boolean }> | null
}>

/**
 * Decides when a player plays. What the viewer wants outlives every pause that the gate makes, so a
 * video goes on after an interruption only if it was playing before.
 */
export function clipPlayback(
  player: GatedPlayer,
  start: number,
  onPosition: (seconds: number) => void,
  { allowed = () => true, initial = true, save, goesOn = null }: PlayGateOptions = {},
) {
  const open = { focused: false, foreground: true, ready: false, enabled: true, ...goesOn }
  let wanted = initial
  let startAt = start
  let positioned = goesOn !== null
  let disposed = false

  const isOpen = () => Object.values(open).every(Boolean)
  const active = () => !disposed && isOpen() && allowed()
  const isRunning = () => player.running ?? player.playing

  const reportPosition = () => {
    if (positioned) onPosition(player.currentTime)
  }
  const report = () => {
    reportPosition()
    if (positioned) save?.(wanted)
  }

  function apply() {
    if (disposed) return
    if (!active()) {
      if (player.playing) wanted = true
      report()
      player.pause()
      return
    }
    if (!positioned) player.currentTime = startAt
    positioned = true
    if (wanted) player.play()
  }

  function change(flag: keyof typeof open, on: boolean) {
    if (disposed) return
    if (open[flag] === on) {
      if (!active()) player.pause()
      return
    }
    if (active()) wanted = isRunning()
    open[flag] = on
    apply()
  }

  function end() {
    if (active()) wanted = isRunning()
    report()
    disposed = true
  }

  return {
    active,
    /** Whether the video runs, or will once it may. */
    wanted: () => (active() ? isRunning() : wanted),
    focus: (on: boolean) => change('focused', on),
    foreground: (on: boolean) => change('foreground', on),
    /** Off after an error. */
    enabled: (on: boolean) => change('enabled', on),
    ready(): void {
      if (!open.ready) change('ready', true)
    },
    /** `allowed` may answer anew. The given wish counts once its hold ends. */
    holdChanged(playing?: boolean): void {
      if (playing === undefined && active() && player.playing) return
      if (playing !== undefined && isOpen() && !active()) wanted = playing
      apply()
    },
    /** The viewer's own play or pause. */
    setPlaying(playing: boolean): void {
      if (disposed) return
      wanted = playing
      save?.(wanted)
      if (!active()) return
      if (playing) player.play()
      else player.pause()
      report()
    },
    tick(): void {
      if (active()) report()
    },
    capturePosition(): void {
      if (active()) reportPosition()
    },
    /** Moves the start, as long as the video has not been there. */
    retarget(seconds: number): void {
      if (!disposed && !positioned && Number.isFinite(seconds) && seconds >= 0) startAt = seconds
    },
    dispose(): void {
      if (disposed) return
      end()
      player.pause()
    },
    /** Ends the gate and leaves the player to another one. */
    letGo(): void {
      if (!disposed) end()
    },
  }
}

export type PlayGate = ReturnType<typeof clipPlayback>
