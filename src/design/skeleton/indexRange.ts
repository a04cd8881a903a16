/** Returns the numbers from 0 to `count - 1`, for rendering something several times. */
export const indexRange = (count: number) => Array.from({ length: count }, (_, index) => index)
