/** How long the toast about spent coins stays open after it has slid in. */
export const CHARGE_TOAST_MS = 3000

/**
 * The toast slides in from above and out again. `offset` is where it starts, in points from its final
 * position.
 */
export const CHARGE_TOAST_MOTION = Object.freeze({ enterMs: 260, exitMs: 220, offset: -96 })
