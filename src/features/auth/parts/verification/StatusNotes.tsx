import { StyleSheet, Text } from 'react-native'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'
import type { AdultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { VerificationAction } from './VerificationAction'

interface StatusNotesProps {
  copy: AdultVerificationCopy
  /** The sentence of a failed read of the viewer's status. */
  error: string | null
  unavailable: boolean
  reload: () => void
  /** As everything around them is. */
  centred?: boolean
}

/** Why the verification cannot begin now. */
export const StatusNotes = ({ copy, error, unavailable, reload, centred = false }: StatusNotesProps) => (
  <>
    {error !== null && (
      <>
        <Text
          accessibilityRole="alert"
          accessibilityLiveRegion="polite"
          style={[styles.error, centred && styles.centred]}
        >
          {error}
        </Text>
        <VerificationAction quiet onPress={reload}>
          {copy.retry}
        </VerificationAction>
      </>
    )}
    {unavailable && (
      <Text accessibilityLiveRegion="polite" style={[styles.muted, centred && styles.centred]}>
        {copy.unavailable}
      </Text>
    )}
  </>
)

const styles = StyleSheet.create({
  error: { ...appText.body, color: web.text1 },
  muted: { ...appText.body, color: web.text2 },
  centred: { textAlign: 'center' },
})
