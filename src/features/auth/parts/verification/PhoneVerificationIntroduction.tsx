import { Text, View } from 'react-native'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { VerificationUnavailableNotes } from './VerificationUnavailableNotes'
import type { AgeVerification } from './useAgeVerification'
import { VerificationAction } from './VerificationAction'
import { VerificationMark } from './VerificationMark'
import { verificationStyles } from './verificationStyles'

/** Explains why the viewer has to verify their age with a phone. */
export function PhoneVerificationIntroduction({ verification }: { verification: AgeVerification }) {
  const { words } = verification
  return (
    <View style={verificationStyles.centred}>
      {/* Here, the stage is 'rental' when the price of the episode is 0 or unknown. */}
      <VerificationMark kind={verification.stage === 'rental' ? 'shield' : 'age'} />
      <DialogTitle style={verificationStyles.title}>{words.gateTitle}</DialogTitle>
      <Text style={verificationStyles.description}>{words.phoneDescription}</Text>
      <VerificationUnavailableNotes
        centred
        copy={words}
        error={verification.statusError}
        unavailable={verification.unavailable}
        reload={verification.reload}
      />
      <View style={verificationStyles.actions}>
        <VerificationAction disabled={verification.guideDisabled} onPress={verification.openGuide}>
          {words.verifyAction}
        </VerificationAction>
        <VerificationAction quiet onPress={verification.leave}>
          {words.later}
        </VerificationAction>
        <VerificationAction quiet onPress={verification.support}>
          {words.contact}
        </VerificationAction>
      </View>
    </View>
  )
}
