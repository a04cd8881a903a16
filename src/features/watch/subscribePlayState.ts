import type { VideoPlayer } from '@/platform/video'

/** What a viewer sees a video do. It comes from the first moment of loading until it has begun. */
export type PlayState = 'playing' | 'loading' | 'paused'

/** A video is told to play only once it is ready, and takes another moment to begin. */
const PATIENCE_MS = 300

export function playStateOf(player: VideoPlayer): PlayState {
  if (player.status === 'loading') return 'loading'
  if (player.playing) return 'playing'
  const empty = player.status === 'idle' && !(player.duration > 0)
  return empty ? 'loading' : 'paused'
}

/**
 * Tells of each change until the answer is called. A video that comes does not stand still between two steps of its
 * way; one that plays does so at once. `now` is what the viewer sees already.
 */
export function subscribePlayState(
  player: VideoPlayer,
  tell: (state: PlayState) => void,
  now = playStateOf(player),
): () => void {
  let shown = now
  let patience: ReturnType<typeof setTimeout> | undefined
  function show(state: PlayState) {
    if (state === shown) return
    shown = state
    tell(state)
  }
  function look() {
    clearTimeout(patience)
    const state = playStateOf(player)
    if (shown === 'loading' && state === 'paused') patience = setTimeout(() => show(state), PATIENCE_MS)
    else show(state)
  }
  look()
  const subscriptions = [player.addListener('playingChange', look), player.addListener('statusChange', look)]
  return () => {
    clearTimeout(patience)
    subscriptions.forEach(subscription => subscription.remove())
  }
}
