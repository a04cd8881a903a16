import type { ViewStyle } from 'react-native'

/**
 * Returns a style that keeps a white icon readable over a bright video. Use it for a view with nothing but
 * the icon.
 */
export type IconShadow = (radius: number, color: string) => ViewStyle
