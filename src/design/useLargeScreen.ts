import { useWindowDimensions } from 'react-native'
import { isLargeScreen } from '@/rules/design/isLargeScreen'

export const useLargeScreen = (): boolean => isLargeScreen(useWindowDimensions().width)
