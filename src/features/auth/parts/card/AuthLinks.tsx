import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { theme } from '@/design/theme'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import type { Auth } from '../flows/useAuth'
import { TextLink } from './TextLink'

/** The ways to the other account pages. */
export function AuthLinks({ auth: { mode, addresses, form, busy } }: { auth: Auth }) {
  const { t, locale } = useVorda()
  const links = {
    'sign-in': [
      { href: addresses.forgotPassword, text: t(...AUTH_TEXTS.forgotPassword) },
      { href: addresses.signUp, text: t(...AUTH_TEXTS.createAccount) },
    ],
    'sign-up': [{ href: addresses.signIn, text: t(...AUTH_TEXTS.haveAccount) }],
    'reset-password': form.resetDone
      ? [{ href: addresses.signIn, text: t(...AUTH_TEXTS.signIn), replace: true }]
      : [{ href: addresses.forgotPassword, text: t(...AUTH_TEXTS.requestNewLink) }],
    other: [{ href: addresses.signIn, text: message(locale, 'auth.errorPage.backToSignIn') }],
  }
  const shown =
    mode === 'sign-in' || mode === 'sign-up' || mode === 'reset-password' ? links[mode] : links.other
  return (
    <View style={styles.row}>
      {shown.map(({ text, ...link }) => (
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
