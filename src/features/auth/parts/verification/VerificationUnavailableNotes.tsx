import { StyleSheet } from 'react-native'
import { appText } from '@/design/appStyles'
import { ErrorText } from '@/design/pieces/ErrorText'
import { LiveText } from '@/design/pieces/LiveText'
import { web } from '@/design/theme'
import type { AdultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { VerificationAction } from './VerificationAction'

interface VerificationUnavailableNotesProps {
  copy: AdultVerificationCopy
  /** The message when the viewer's status could not be loaded. */
  error: string | null
  unavailable: boolean
  reload: () => void
  centred?: boolean
}

export const VerificationUnavailableNotes = ({
  copy,
  error,
  unavailable,
  reload,
  centred = false,
}: VerificationUnavailableNotesProps) => (
  <>
    {error !== null && (
      <>
        <ErrorText style={centred && styles.centred}>{error}</ErrorText>
        <VerificationAction quiet onPress={reload}>
          {copy.retry}
        </VerificationAction>
      </>
    )}
    {unavailable && <LiveText style={[styles.muted, centred && styles.centred]}>{copy.unavailable}</LiveText>}
  </>
)

const styles = StyleSheet.create({
  muted: { ...appText.body, color: web.text2 },
  centred: { textAlign: 'center' },
})
