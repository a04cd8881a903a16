import { StyleSheet, Text, View } from 'react-native'
import { appRadius, appText } from '@/design/appStyles'
import { Notice } from '@/design/kit/Notice'
import { theme, web } from '@/design/theme'
import { AuthScreen } from '../../AuthScreen'
import type { AgeVerification } from './useAgeVerification'
import { verificationType } from './verificationType'

/** A guest signs in first: what they prove belongs to an account. */
export function SignInView({ verification }: { verification: AgeVerification }) {
  const { words, signIn, returnTo } = verification
  return (
    <View style={styles.column}>
      <Notice mark={<AgeRing />}>{words.loginNote}</Notice>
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

const AgeRing = () => (
  <View aria-hidden style={styles.ring}>
    <Text style={styles.age}>19</Text>
  </View>
)

const styles = StyleSheet.create({
  column: { gap: theme.space[20] },
  heading: { ...verificationType.declarationHeading, marginTop: 0 },
  ring: {
    width: 24,
    height: 24,
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brand,
    alignItems: 'center',
    justifyContent: 'center',
  },
  age: { ...appText.captionBold, fontSize: 11, color: web.text1, includeFontPadding: false },
})
