/** The next episode is offered this long before the end. Episodes up to twice as long do not offer it. */
const WINDOW_SECONDS = 12

export const inUpNextWindow = (position: number, duration: number): boolean =>
  duration > 2 * WINDOW_SECONDS && position >= duration - WINDOW_SECONDS
