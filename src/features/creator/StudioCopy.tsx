import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { noBreakSeparators } from '@/copy/format'
import { s } from './studioStyles'

/** No line ends between a number and its unit, as in "25 MB". */
const written = (text: string) => noBreakSeparators(text).replaceAll(/(\d) (?=[MG]B)/g, '$1\u00a0')

interface CopyProps {
  children?: ReactNode
  muted?: boolean
  testID?: string
}

/** Running text in creators' forms, and the facts about a file or a work. */
export const StudioCopy = ({ muted = false, children, ...rest }: CopyProps) => (
  <Text {...rest} style={muted ? s.muted : s.text}>
    {typeof children === 'string' ? written(children) : children}
  </Text>
)

/** Says under a disabled action why it is disabled. */
export const BlockedReason = ({ reason, testID }: { reason?: string | null; testID?: string }) =>
  reason ? (
    <StudioCopy muted testID={testID}>
      {reason}
    </StudioCopy>
  ) : null
