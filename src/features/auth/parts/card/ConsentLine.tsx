import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { openPrivacy } from '@/features/support/openPrivacy'
import { openTerms } from '@/features/support/openTerms'
import { MINIMUM_SIGNUP_AGE } from '@/rules/auth/ageRules'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import { authPalette } from './authPalette'

interface ConsentLineProps {
  kind: 'signInConsent' | 'signUpConsent'
  disabled: boolean
}

/** What whoever continues agrees to. The links stand apart from the text, so that fingers find them. */
export function ConsentLine({ kind, disabled }: ConsentLineProps) {
  const { locale } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const link = (label: string, onPress: () => void) => (
    <Pressable
      accessibilityRole="link"
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={REACH}
      onPress={onPress}
    >
      <Text style={styles.link}>{label}</Text>
    </Pressable>
  )
  return (
    <View style={styles.line}>
      <Text textBreakStrategy="balanced" style={styles.text}>
        {say(kind, { age: MINIMUM_SIGNUP_AGE })}
      </Text>
      {link(message(locale, 'footer.terms'), openTerms)}
      <Text style={styles.text}>{say('and')}</Text>
      {/** What follows the link may belong to its last word. */}
      <View style={styles.line}>
        {link(message(locale, 'footer.privacy'), openPrivacy)}
        <Text style={styles.text}>{say('consentEnd')}</Text>
      </View>
    </View>
  )
}

/** A line of this text is 16 high. */
const REACH = { top: 14, bottom: 14 }

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  text: { ...appText.caption, color: authPalette.consent, textAlign: 'center' },
  link: { ...appText.caption, color: authPalette.consentLink, textDecorationLine: 'underline' },
})
