import type { VideoPlayer } from '@/platform/video'

/** The state that the controls show. "loading" lasts until the video has really started. */
export type PlayState = 'playing' | 'loading' | 'paused'

/** How long "loading" is shown after the player is ready, because the video takes another moment to start. */
const START_DELAY_MS = 300

export function playStateOf(player: VideoPlayer): PlayState {
  if (player.status === 'loading') return 'loading'
  if (player.playing) return 'playing'
  const empty = player.status === 'idle' && !(player.duration > 0)
  return empty ? 'loading' : 'paused'
}

/**
 * Calls `tell` when the play state changes. Short pauses that the player reports while it loads are ignored,
 * so that the controls don't flicker. `now` is the state that is already shown. Returns the unsubscribe
 * function.
 */
export function subscribePlayState(
  player: VideoPlayer,
  tell: (state: PlayState) => void,
  now = playStateOf(player),
): () => void {
  let shown = now
  let startDelay: ReturnType<typeof setTimeout> | undefined
  function show(state: PlayState) {
    if (state === shown) return
    shown = state
    tell(state)
  }
  function look() {
    clearTimeout(startDelay)
    const state = playStateOf(player)
    if (shown === 'loading' && state === 'paused') startDelay = setTimeout(() => show(state), START_DELAY_MS)
    else show(state)
  }
  look()
  const subscriptions = [player.addListener('playingChange', look), player.addListener('statusChange', look)]
  return () => {
    clearTimeout(startDelay)
    subscriptions.forEach(subscription => subscription.remove())
  }
}
