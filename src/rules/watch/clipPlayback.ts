/** The part of a video player that `clipPlayback` uses. */
interface GatedPlayer {
  readonly playing: boolean
  /** True from `play()` until `pause()`, even if the player has stopped by itself in between. */
  readonly running?: boolean
  /** In seconds. */
  currentTime: number
  play(): void
  pause(): void
}

export type ClipPlaybackOptions = Readonly<{
  /** A further condition for playing. Call `holdChanged` when its result may have changed. */
  allowed?: () => boolean
  /** True when the video should start by itself. */
  initial?: boolean
  /** Stores whether the viewer wants the video to play. */
  save?: (playing: boolean) => void
  /**
   * The state of another `clipPlayback` that controlled this player before. The video then continues at its
   * current position instead of at `start`.
   */
  takenOver?: Readonly<{ focused: boolean; foreground: boolean; ready: boolean }> | null
}>

/**
 * Plays a video while its screen has the focus, its source is ready and nothing else forbids it. After an
 * interruption, the video continues, unless it was paused before.
 */
export function clipPlayback(
  player: GatedPlayer,
  start: number,
  onPosition: (seconds: number) => void,
  { allowed = () => true, initial = true, save, takenOver = null }: ClipPlaybackOptions = {},
) {
  const open = { focused: false, foreground: true, ready: false, enabled: true, ...takenOver }
  let wanted = initial
  let startAt = start
  let positioned = takenOver !== null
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
    /** True when the video is playing, or will play as soon as it may. */
    wanted: () => (active() ? isRunning() : wanted),
    focus: (on: boolean) => change('focused', on),
    foreground: (on: boolean) => change('foreground', on),
    /** Call with false when the video can't play, for example after an error. */
    enabled: (on: boolean) => change('enabled', on),
    ready(): void {
      if (!open.ready) change('ready', true)
    },
    /**
     * Call when the result of `allowed` may have changed. While `allowed` returns false, `playing` sets
     * whether the video plays once `allowed` returns true.
     */
    holdChanged(playing?: boolean): void {
      if (playing === undefined && active() && player.playing) return
      if (playing !== undefined && isOpen() && !active()) wanted = playing
      apply()
    },
    /** Plays or pauses at the viewer's request. */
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
    /** Changes the start position, if the player has not moved to it yet. */
    retarget(seconds: number): void {
      if (!disposed && !positioned && Number.isFinite(seconds) && seconds >= 0) startAt = seconds
    },
    dispose(): void {
      if (disposed) return
      end()
      player.pause()
    },
    /** Like `dispose`, but does not pause the player, so that another `clipPlayback` can take it over. */
    release(): void {
      if (!disposed) end()
    },
  }
}

export type ClipPlayback = ReturnType<typeof clipPlayback>
