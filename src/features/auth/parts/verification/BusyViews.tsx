import { StyleSheet, Text, View } from 'react-native'
import { Copy } from '@/design/pieces/Copy'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { LabelledSpinner } from './LabelledSpinner'
import type { AgeVerification } from './useAgeVerification'
import { VerificationUnavailableNotes } from './VerificationUnavailableNotes'
import { VerificationAction } from './VerificationAction'
import { verificationStyles } from './verificationStyles'

interface BusyViewProps {
  verification: AgeVerification
}

/** Shown while the app loads whether the viewer is verified. */
export function VerificationStatusLoadingView({
  verification: { words, statusError, reload, leave },
}: BusyViewProps) {
  return (
    <View style={[verificationStyles.centred, styles.resolving]}>
      <DialogTitle style={verificationStyles.title}>{words.title}</DialogTitle>
      {statusError === null && (
        <>
          <LabelledSpinner label={words.busy} size={24} />
          <Copy muted>{words.busy}</Copy>
        </>
      )}
      <VerificationUnavailableNotes
        centred
        copy={words}
        error={statusError}
        unavailable={false}
        reload={reload}
      />
      <View style={styles.leave}>
        <VerificationAction quiet onPress={leave}>
          {words.cancelAction}
        </VerificationAction>
      </View>
    </View>
  )
}

export const DeclarationSendingView = ({ verification: { words } }: BusyViewProps) => (
  <View style={verificationStyles.centred}>
    <LabelledSpinner label={words.checking} />
    <DialogTitle style={verificationStyles.title}>{words.checking}</DialogTitle>
    <Text style={verificationStyles.description}>{words.checkingNote}</Text>
  </View>
)

const styles = StyleSheet.create({
  /** About as high as `DeclarationView`, which usually follows, so the cancel button moves little. */
  resolving: { minHeight: 436, paddingBottom: 90 },
  leave: { alignSelf: 'stretch', marginTop: 'auto' },
})
