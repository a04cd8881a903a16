import type { TextProps } from 'react-native'

/** It has one line, which gets smaller rather than being cut. */
export interface FittedTextProps extends Omit<TextProps, 'numberOfLines' | 'adjustsFontSizeToFit'> {
  /** How small it may get, as a share of its size. */
  minimumFontScale?: number
}
