import { useWindowDimensions } from 'react-native'

/** Returns how many works are in a row of the "series" view. */
export const useGridColumns = () => (useWindowDimensions().width < 900 ? 3 : 6)
