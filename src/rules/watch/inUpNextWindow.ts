/**
 * The next episode is offered during these last seconds of an episode, unless the episode is at most twice as
 * long as them.
 */
const WINDOW_SECONDS = 12

export const inUpNextWindow = (position: number, duration: number): boolean =>
  duration > 2 * WINDOW_SECONDS && position >= duration - WINDOW_SECONDS
