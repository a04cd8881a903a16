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
  const conditions = { focused: false, foreground: true, ready: false, enabled: true, ...takenOver }
  // True when the video should play as soon as it may.
  let shouldPlay = initial
  let startAt = start
  // False while the player still has to seek to `startAt`.
  let isPositioned = takenOver !== null
  let disposed = false

  const isReadyToPlay = () => Object.values(conditions).every(Boolean)
  const isActive = () => !disposed && isReadyToPlay() && allowed()
  const isRunning = () => player.running ?? player.playing

  const reportPosition = () => {
    if (isPositioned) onPosition(player.currentTime)
  }
  const reportState = () => {
    reportPosition()
    if (isPositioned) save?.(shouldPlay)
  }

  function updatePlayer() {
    if (disposed) return
    if (!isActive()) {
      // Playback that is interrupted here continues later.
      if (player.playing) shouldPlay = true
      reportState()
      player.pause()
      return
    }
    if (!isPositioned) player.currentTime = startAt
    isPositioned = true
    if (shouldPlay) player.play()
  }

  function setCondition(flag: keyof typeof conditions, on: boolean) {
    if (disposed) return
    if (conditions[flag] === on) {
      // The player may have started by itself.
      if (!isActive()) player.pause()
      return
    }
    // The controls may have played or paused the player without `setPlaying`.
    if (isActive()) shouldPlay = isRunning()
    conditions[flag] = on
    updatePlayer()
  }

  function end() {
    if (isActive()) shouldPlay = isRunning()
    reportState()
    disposed = true
  }

  return {
    active: isActive,
    /** True when the video is playing, or will play as soon as it may. */
    wantsToPlay: () => (isActive() ? isRunning() : shouldPlay),
    focus: (on: boolean) => setCondition('focused', on),
    foreground: (on: boolean) => setCondition('foreground', on),
    /** Call with false when the video can't play, for example after an error. */
    enabled: (on: boolean) => setCondition('enabled', on),
    ready(): void {
      if (!conditions.ready) setCondition('ready', true)
    },
    /**
     * Call when the result of `allowed` may have changed. While `allowed` returns false and the player is
     * paused, `playing` sets whether it plays later. Without `playing`, even a video that was paused with
     * `player.pause()` may then play.
     */
    holdChanged(playing?: boolean): void {
      if (playing === undefined && isActive() && player.playing) return
      if (playing !== undefined && isReadyToPlay() && !isActive()) shouldPlay = playing
      updatePlayer()
    },
    /** Plays or pauses at the viewer's request. */
    setPlaying(playing: boolean): void {
      if (disposed) return
      shouldPlay = playing
      save?.(shouldPlay) // saved here too, as `reportState` is not reached while the video can't play
      if (!isActive()) return
      if (playing) player.play()
      else player.pause()
      reportState()
    },
    tick(): void {
      if (isActive()) reportState()
    },
    capturePosition(): void {
      if (isActive()) reportPosition()
    },
    /** Changes the start position, if the player has not moved to it yet. */
    retarget(seconds: number): void {
      if (!disposed && !isPositioned && Number.isFinite(seconds) && seconds >= 0) startAt = seconds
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
