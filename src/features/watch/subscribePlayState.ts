import type { VideoPlayer } from '@/platform/video'

/** The state that the controls show. "loading" lasts until the video has really started. */
export type PlayState = 'playing' | 'loading' | 'paused'

/** How long "loading" is shown after the player is ready, because the video takes another moment to start. */
const START_DELAY_MS = 300

export function playStateOf(player: VideoPlayer): PlayState {
  if (player.status === 'loading') return 'loading'
  if (player.playing) return 'playing'
  const hasNoVideo = player.status === 'idle' && !(player.duration > 0)
  return hasNoVideo ? 'loading' : 'paused'
}

/**
 * Calls `tell` when the play state changes. Short pauses that the player reports while it loads are ignored,
 * so that the controls don't flicker. `shown` is the state that the caller already shows. Returns the
 * unsubscribe function.
 */
export function subscribePlayState(
  player: VideoPlayer,
  tell: (state: PlayState) => void,
  shown = playStateOf(player),
): () => void {
  let pauseTimer: ReturnType<typeof setTimeout> | undefined
  function show(state: PlayState) {
    if (state === shown) return
    shown = state
    tell(state)
  }
  function update() {
    clearTimeout(pauseTimer)
    const state = playStateOf(player)
    if (shown === 'loading' && state === 'paused') pauseTimer = setTimeout(() => show(state), START_DELAY_MS)
    else show(state)
  }
  update()
  const subscriptions = [
    player.addListener('playingChange', update),
    player.addListener('statusChange', update),
  ]
  return () => {
    clearTimeout(pauseTimer)
    subscriptions.forEach(subscription => subscription.remove())
  }
}
