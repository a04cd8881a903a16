import { Text, type TextProps } from 'react-native'
import { useInitialFocus } from '@/platform/appWindow'

/** The heading of a sheet or a dialog, one at a time: it gives its name, and is heard first when it opens. */
export const DialogTitle = (props: TextProps) => (
  <Text ref={useInitialFocus()} accessible accessibilityRole="header" {...props} />
)
