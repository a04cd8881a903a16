import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { Notice } from '@/design/kit/Notice'
import { theme } from '@/design/theme'
import type { AgeVerification } from './useAgeVerification'
import { VerificationAction } from './VerificationAction'
import { VerificationRentalSummary } from './VerificationRentalSummary'
import { verificationStyles } from './verificationStyles'

/** Shows what the viewer wants to rent, before they verify their age for it. */
export function RentalVerificationView({ verification }: { verification: AgeVerification }) {
  const { locale } = useVorda()
  const { words, playback, wallet, item, offer } = verification
  return (
    <View style={styles.column}>
      <VerificationRentalSummary
        playback={playback}
        wallet={wallet}
        item={item}
        offer={offer}
        copy={words}
        locale={locale}
      />
      <Notice standing>{words.rentNote}</Notice>
      <View style={verificationStyles.actions}>
        <VerificationAction onPress={verification.begin}>{words.verifyAction}</VerificationAction>
        <VerificationAction quiet onPress={verification.leave}>
          {words.cancelAction}
        </VerificationAction>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ column: { gap: theme.space[20] } })
