import { StyleSheet, Text, View } from 'react-native'
import { Copy } from '@/design/pieces/Copy'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { BusyMark } from './BusyMark'
import type { AgeVerification } from './useAgeVerification'
import { StatusNotes } from './StatusNotes'
import { VerificationAction } from './VerificationAction'
import { viewLook } from './viewLook'

interface BusyViewProps {
  verification: AgeVerification
}

/** Shown while the app loads whether the viewer is verified. */
export function ResolvingView({ verification: { words, statusError, reload, leave } }: BusyViewProps) {
  return (
    <View style={[viewLook.centred, styles.resolving]}>
      <DialogTitle style={viewLook.title}>{words.title}</DialogTitle>
      {statusError === null && (
        <>
          <BusyMark label={words.busy} size={24} />
          <Copy muted>{words.busy}</Copy>
        </>
      )}
      <StatusNotes centred copy={words} error={statusError} unavailable={false} reload={reload} />
      <View style={styles.leave}>
        <VerificationAction quiet onPress={leave}>
          {words.cancelAction}
        </VerificationAction>
      </View>
    </View>
  )
}

/** Shown while the viewer's declaration is sent. */
export const WaitingView = ({ verification: { words } }: BusyViewProps) => (
  <View style={viewLook.centred}>
    <BusyMark label={words.checking} />
    <DialogTitle style={viewLook.title}>{words.checking}</DialogTitle>
    <Text style={viewLook.description}>{words.checkingNote}</Text>
  </View>
)

const styles = StyleSheet.create({
  /** As high as the declaration that usually follows, with the cancel button in the same place. */
  resolving: { minHeight: 436, paddingBottom: 90 },
  leave: { alignSelf: 'stretch', marginTop: 'auto' },
})
