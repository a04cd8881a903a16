import { Text, type TextProps } from 'react-native'
import { useBeginning } from '@/platform/appWindow'

/** The heading of a sheet or a dialog, one at a time: it gives its name, and is heard first when it opens. */
export const WindowTitle = (props: TextProps) => (
  <Text ref={useBeginning()} accessible accessibilityRole="header" {...props} />
)
