import { useWindowDimensions } from 'react-native'

/** Width in points from which a window counts as a large screen: a tablet or a window on a computer. */
export const LARGE_SCREEN_WIDTH = 600

export const useLargeScreen = () => useWindowDimensions().width >= LARGE_SCREEN_WIDTH
