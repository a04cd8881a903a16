import { useWindowDimensions } from 'react-native'
import { appColumn } from './appStyles'
import { web } from './theme'

/** Returns the width of the content of `appColumn`, in points, without its `padding`. */
export const useColumnWidth = (padding: number = web.gutter): number =>
  Math.min(useWindowDimensions().width, appColumn.maxWidth) - 2 * padding
