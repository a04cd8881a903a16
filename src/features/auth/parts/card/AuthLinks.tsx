import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { theme } from '@/design/theme'
import type { AuthMode } from '@/rules/auth/authMode'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import type { AuthPageState } from '../flows/useAuthPageState'
import { TextLink } from './TextLink'

interface Link {
  href: string
  text: string
  replace?: boolean
}

export function AuthLinks({ auth: { mode, addresses, form, busy, failure } }: { auth: AuthPageState }) {
  const { locale } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const isPasswordSaved = form.resetDone && !failure
  const links: Partial<Record<AuthMode, Link[]>> = {
    'sign-in': [
      { href: addresses.forgotPassword, text: say('forgotPassword') },
      { href: addresses.signUp, text: say('createAccount') },
    ],
    'sign-up': [{ href: addresses.signIn, text: say('haveAccount') }],
    'reset-password': [
      ...(form.resetDone ? [{ href: addresses.signIn, text: say('signIn'), replace: true }] : []),
      // Offers another password reset email, unless it is certain that the new password was saved.
      ...(isPasswordSaved ? [] : [{ href: addresses.forgotPassword, text: say('requestNewLink') }]),
    ],
  }
  const backToSignIn = { href: addresses.signIn, text: message(locale, 'auth.errorPage.backToSignIn') }
  return (
    <View style={styles.row}>
      {(links[mode] ?? [backToSignIn]).map(({ text, ...link }) => (
        <TextLink key={text} {...link} disabled={busy}>
          {text}
        </TextLink>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: theme.space[16],
    rowGap: theme.space[24],
    marginTop: theme.space[8],
  },
})
