import { Copy } from '@/design/pieces/Copy'
import type { AdultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { VerificationAction } from './VerificationAction'

interface StatusNotesProps {
  copy: AdultVerificationCopy
  /** The sentence of a failed read of the viewer's status. */
  error: string | null
  unavailable: boolean
  reload: () => void
}

/** Why the verification cannot begin now. */
export const StatusNotes = ({ copy, error, unavailable, reload }: StatusNotesProps) => (
  <>
    {error !== null && (
      <>
        <Copy accessibilityRole="alert">{error}</Copy>
        <VerificationAction quiet onPress={reload}>
          {copy.retry}
        </VerificationAction>
      </>
    )}
    {unavailable && <Copy muted>{copy.unavailable}</Copy>}
  </>
)
