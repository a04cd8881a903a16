/**
 * The next episode is offered during these last seconds of an episode. An episode that is at most twice as
 * long as this offers nothing.
 */
const WINDOW_SECONDS = 12

export const inUpNextWindow = (position: number, duration: number): boolean =>
  duration > 2 * WINDOW_SECONDS && position >= duration - WINDOW_SECONDS
