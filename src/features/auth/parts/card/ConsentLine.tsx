import { StyleSheet, Text } from 'react-native'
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

/** Says which terms the viewer accepts by continuing. */
export function ConsentLine({ kind, disabled }: ConsentLineProps) {
  const { locale } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const renderLink = (label: string, open: () => void) => (
    <Text
      accessibilityRole="link"
      aria-disabled={disabled}
      onPress={disabled ? undefined : open}
      style={styles.link}
    >
      {label}
    </Text>
  )
  return (
    <Text textBreakStrategy="balanced" style={styles.text}>
      {say(kind, { age: MINIMUM_SIGNUP_AGE })}
      {renderLink(message(locale, 'footer.terms'), openTerms)}
      {say('and')}
      {renderLink(message(locale, 'footer.privacy'), openPrivacy)}
      {say('consentEnd')}
    </Text>
  )
}

const styles = StyleSheet.create({
  /** Has extra line height, so that the links are easier to tap. */
  text: { ...appText.caption, lineHeight: 20, color: authPalette.consent, textAlign: 'center' },
  link: { color: authPalette.consentLink, textDecorationLine: 'underline' },
})
