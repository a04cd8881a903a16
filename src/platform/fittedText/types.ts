import type { TextProps } from 'react-native'

/** Props of a one-line text that shrinks instead of being cut off. */
export interface FittedTextProps extends Omit<TextProps, 'numberOfLines' | 'adjustsFontSizeToFit'> {
  /** Smallest allowed size, as a share of the normal font size. */
  minimumFontScale?: number
}
