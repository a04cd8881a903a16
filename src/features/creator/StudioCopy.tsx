import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { signsHeld } from '@/copy/format'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'

interface CopyProps {
  children?: ReactNode
  muted?: boolean
  testID?: string
}

/** Running text in creators' forms, and the facts about a file or a work. */
export const StudioCopy = ({ muted = false, children, ...rest }: CopyProps) => (
  <Text {...rest} style={muted ? styles.muted : styles.body}>
    {typeof children === 'string' ? signsHeld(children) : children}
  </Text>
)

/** Says under a disabled action why it is disabled. */
export const BlockedReason = ({ reason, testID }: { reason?: string | null; testID?: string }) =>
  reason ? (
    <StudioCopy muted testID={testID}>
      {reason}
    </StudioCopy>
  ) : null

const styles = StyleSheet.create({
  body: { ...appText.body, color: web.text1 },
  muted: { ...appText.label, color: web.text2 },
})
