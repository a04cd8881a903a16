import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'

interface CopyProps {
  children?: ReactNode
  muted?: boolean
  testID?: string
}

/** Running text in creators' forms. */
export const Copy = ({ muted = false, ...rest }: CopyProps) => (
  <Text {...rest} style={muted ? styles.muted : styles.body} />
)

/** Says under a disabled action why it is disabled. */
export const BlockedReason = ({ reason, testID }: { reason?: string | null; testID?: string }) =>
  reason ? (
    <Copy muted testID={testID}>
      {reason}
    </Copy>
  ) : null

const styles = StyleSheet.create({
  body: { ...appText.body, color: web.text1 },
  muted: { ...appText.label, color: web.text2 },
})
