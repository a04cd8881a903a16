/** The places of so many equal things: 0, 1, 2, … */
export const times = (count: number) => Array.from({ length: count }, (_, index) => index)
