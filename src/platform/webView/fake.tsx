import { View } from 'react-native'
import type { PrivateWebViewProps } from './types'

/** Loads nothing. A test acts as the page by calling the callbacks. */
export const PrivateWebView = ({ label, style }: PrivateWebViewProps) => (
  <View accessibilityLabel={label} style={style} />
)
