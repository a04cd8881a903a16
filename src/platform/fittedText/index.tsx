import { Text } from 'react-native'
import type { FittedTextProps } from './types'

export type { FittedTextProps } from './types'

export const FittedText = (text: FittedTextProps) => <Text {...text} numberOfLines={1} adjustsFontSizeToFit />
