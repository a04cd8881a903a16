import { Text, type TextProps } from 'react-native'
import { useInitialFocus } from '@/platform/appWindow'

/** The heading of a sheet or dialog, which gets the screen reader focus. Use only one at a time. */
export const DialogTitle = (props: TextProps) => (
  <Text ref={useInitialFocus()} accessible accessibilityRole="header" {...props} />
)
