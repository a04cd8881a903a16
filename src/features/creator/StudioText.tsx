import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { noBreakSeparators } from '@/copy/format'
import { studioStyles } from './studioStyles'

/** Prevents a line break between a number and its unit, as in "25 MB". */
const noBreakFileSizes = (text: string) => noBreakSeparators(text).replaceAll(/(\d) (?=[MG]B)/g, '$1\u00a0')

interface CopyProps {
  children?: ReactNode
  muted?: boolean
  testID?: string
}

/** Normal text in creators' forms, such as hints and facts about a file. */
export const StudioText = ({ muted = false, children, ...rest }: CopyProps) => (
  <Text {...rest} style={muted ? studioStyles.muted : studioStyles.text}>
    {typeof children === 'string' ? noBreakFileSizes(children) : children}
  </Text>
)

/** Explains below a disabled button why it is disabled. */
export const BlockedReason = ({ reason, testID }: { reason?: string | null; testID?: string }) =>
  reason ? (
    <StudioText muted testID={testID}>
      {reason}
    </StudioText>
  ) : null
