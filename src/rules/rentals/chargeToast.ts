/** How long the notice of spent coins stays after it has come in. */
export const CHARGE_TOAST_MS = 3000

/** It slides in from above its place and out again. */
export const CHARGE_TOAST_MOTION = Object.freeze({ enterMs: 260, exitMs: 220, offset: -96 })
