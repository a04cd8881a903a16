import { StyleSheet, View } from 'react-native'
import { Notice } from '@/design/kit/Notice'
import { theme } from '@/design/theme'
import { AuthScreen } from '../../AuthScreen'
import { AdultsOnlyBadge } from './AdultsOnlyBadge'
import type { AgeVerification } from './useAgeVerification'
import { verificationType } from './verificationType'

/** Asks a guest to sign in first, because an age verification belongs to an account. */
export function SignInBeforeVerificationView({ verification }: { verification: AgeVerification }) {
  const { words, signIn, returnTo } = verification
  return (
    <View style={styles.column}>
      <Notice standing mark={<AdultsOnlyBadge />}>
        {words.loginNote}
      </Notice>
      <AuthScreen
        mode="sign-in"
        embedded
        headingStyle={styles.heading}
        returnTo={returnTo}
        onBusyChange={signIn.busy}
        onAuthenticated={signIn.done}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: theme.space[20] },
  heading: { ...verificationType.declarationHeading, marginTop: 0 },
})
