import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { openAdultVerificationPrivacy } from '@/features/support/openAdultVerificationPrivacy'
import { PhoneVerification } from '../parts/verification/PhoneVerification'
import { useAgeVerification } from '../parts/verification/useAgeVerification'
import { VerificationFullScreen } from '../parts/verification/VerificationFullScreen'
import { VerificationSheetView } from '../parts/verification/VerificationSheetView'

interface AgeVerificationScreenProps {
  /** The page to open after the verification. */
  next?: string
  /** Why the verification was opened: "rent", "creator", "settings" or "content". */
  intent?: string
}

/** Verifies the viewer's age in a sheet over the page that requires it. */
export function AgeVerificationScreen({ next, intent }: AgeVerificationScreenProps) {
  const verification = useAgeVerification(next, intent)
  const { bottom } = useSafeAreaInsets()
  // True when a link has opened the app here, so there is no page below.
  const [standalone] = useState(() => !router.canGoBack())
  const { view, sheet, words, phone } = verification
  return (
    <>
      {standalone && <View style={styles.ground} />}
      <BottomSheet
        testID="verify-age"
        visible={verification.visible}
        onClose={verification.leave}
        onHidden={sheet.hidden}
        locked={verification.locked}
        avoidKeyboard={!view.full && view.sheet === 'sign-in'}
        closeLabel={words.close}
        presentation={view.full ? 'full' : 'sheet'}
        style={!view.full && styles.sheet}
      >
        {view.full ? (
          <VerificationFullScreen
            {...verification}
            stage={view.full}
            copy={words}
            error={verification.statusError}
            disabled={verification.startDisabled}
            privacy={openAdultVerificationPrivacy}
          />
        ) : (
          <SheetScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.content, { paddingBottom: bottom + theme.space[20] }]}
          >
            <VerificationSheetView verification={verification} view={view.sheet} />
          </SheetScrollView>
        )}
      </BottomSheet>
      {phone && (
        <PhoneVerification
          {...phone}
          onResult={verification.endPhoneCheck}
          onCancel={() => verification.endPhoneCheck(null)}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: web.canvas },
  sheet: { maxHeight: '94%' },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: web.gutter },
})
