/**
 * An episode offers the next one during its last 12 seconds. Episodes of 24 seconds or less are too short for
 * this offer.
 */
const WINDOW_SECONDS = 12

export const inUpNextWindow = (position: number, duration: number): boolean =>
  duration > 2 * WINDOW_SECONDS && position >= duration - WINDOW_SECONDS
