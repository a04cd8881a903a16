import type { ViewStyle } from 'react-native'

/** Keeps a white sign readable on a bright moving picture: the style of the view that holds nothing else. */
export type IconShadow = (radius: number, color: string) => ViewStyle
