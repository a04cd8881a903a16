/** How long before the end the next episode is offered; a shorter episode than twice that offers none. */
const WINDOW_SECONDS = 12

export const inUpNextWindow = (position: number, duration: number): boolean =>
  duration > 2 * WINDOW_SECONDS && position >= duration - WINDOW_SECONDS
