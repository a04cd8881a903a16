import { View } from 'react-native'
import type { PrivateWebViewProps } from './types'

/** Loads nothing: a test plays the page by calling what it was given. */
export const PrivateWebView = ({ label, style }: PrivateWebViewProps) => (
  <View accessibilityLabel={label} style={style} />
)
