/** Returns true for the width, in points, of a tablet or of a window on a computer. */
export const isLargeScreen = (windowWidth: number): boolean => windowWidth >= 600
