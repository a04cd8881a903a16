import { useWindowDimensions } from 'react-native'

/** Just under 1.3, which phones tell as 1.2999999. */
const LARGE = 1.29

/** Whether the viewer has set the phone's text so large that labels and titles take a second line. */
export const useLargeText = () => useWindowDimensions().fontScale >= LARGE

/** How many lines the words have that usually take so many: large ones need twice as much. */
export const useTitleLines = (usual: number) => (useLargeText() ? 2 * usual : usual)
