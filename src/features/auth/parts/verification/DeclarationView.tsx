import { Text, View } from 'react-native'
import { KCheckbox } from '@/design/kit/KCheckbox'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { VerificationUnavailableNotes } from './VerificationUnavailableNotes'
import type { AgeVerification } from './useAgeVerification'
import { VerificationAction } from './VerificationAction'
import { VerificationMark } from './VerificationMark'
import { verificationStyles } from './verificationStyles'

/**
 * Asks the viewer to confirm with a checkbox that they are old enough. Used where no identity check is
 * required.
 */
export function DeclarationView({ verification }: { verification: AgeVerification }) {
  const { words, checked, startDisabled } = verification
  return (
    <View style={verificationStyles.centred}>
      <VerificationMark size={44} />
      <DialogTitle style={verificationStyles.title}>{words.confirmTitle}</DialogTitle>
      <Text style={verificationStyles.description}>{words.declarationDescription}</Text>
      <KCheckbox
        checked={checked}
        label={words.declaration}
        disabled={startDisabled}
        onPress={verification.toggle}
      />
      <VerificationUnavailableNotes
        centred
        copy={words}
        error={verification.statusError}
        unavailable={verification.unavailable}
        reload={verification.reload}
      />
      <View style={verificationStyles.actions}>
        <VerificationAction disabled={startDisabled || !checked} onPress={verification.start}>
          {words.confirmAge}
        </VerificationAction>
        <VerificationAction quiet onPress={verification.leave}>
          {words.cancelAction}
        </VerificationAction>
      </View>
      <Text style={verificationStyles.small}>{words.legalConfirmation}</Text>
    </View>
  )
}
