import { useWindowDimensions } from 'react-native'

/** Font scale from which text counts as large. Slightly below 1.3, because phones report 1.3 as 1.2999999. */
const LARGE = 1.29

/** Returns whether the phone's text size is so large that labels and titles need a second line. */
export const useLargeText = () => useWindowDimensions().fontScale >= LARGE

/** Returns how many lines a text may take: the usual number, or twice that with large text. */
export const useTitleLines = (usualLines: number) => (useLargeText() ? 2 * usualLines : usualLines)
