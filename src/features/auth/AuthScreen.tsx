import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Screen } from '@/design/screen/Screen'
import { theme } from '@/design/theme'
import { authCardParts } from '@/rules/auth/authCardParts'
import { isSocialCancel } from '@/copy/authError'
import type { AuthMode } from '@/rules/auth/authMode'
import { AuthFields } from './parts/card/AuthFields'
import { VerificationEmailSentView, ResendVerificationView } from './parts/card/VerificationEmailViews'
import { AuthHead } from './parts/card/AuthHead'
import { AuthLinks } from './parts/card/AuthLinks'
import { AuthNotices } from './parts/card/AuthNotices'
import { authPalette } from './parts/card/authPalette'
import { ConsentLine } from './parts/card/ConsentLine'
import { SignInChoices } from './parts/card/SignInChoices'
import { SubmitButton } from './parts/card/SubmitButton'
import { TextLink } from './parts/card/TextLink'
import { useAuthPageState } from './parts/flows/useAuthPageState'
import { useAuthCallback } from './parts/flows/useAuthCallback'
import { useEmailFlows } from './parts/flows/useEmailFlows'
import { useLastLoginMethod } from './parts/flows/useLastLoginMethod'
import { useSignInAfterVerification } from './parts/flows/useSignInAfterVerification'
import { useSocialSignIn } from './parts/flows/useSocialSignIn'

interface AuthScreenProps {
  mode: AuthMode
  /** True inside another page or sheet. The card then has no `Screen` around it. */
  embedded?: boolean
  /** The page that asked for the sign-in. By default the URL's `returnTo` parameter. */
  returnTo?: string
  /** Called once after a sign-in, instead of opening another page. */
  onAuthenticated?: () => void
  onBusyChange?: (busy: boolean) => void
  headingStyle?: StyleProp<TextStyle>
}

/**
 * The card of an account page, such as the sign-in or the sign-up. The form is empty again when `mode`
 * changes.
 */
export const AuthScreen = ({ embedded = false, ...card }: AuthScreenProps) =>
  embedded ? (
    <AuthCard key={card.mode} {...card} />
  ) : (
    <Screen>
      <View style={styles.frame}>
        <AuthCard key={card.mode} branded {...card} />
      </View>
    </Screen>
  )

type AuthCardProps = Omit<AuthScreenProps, 'embedded'> & { branded?: boolean }

function AuthCard({ mode, branded = false, headingStyle, onBusyChange, ...options }: AuthCardProps) {
  const { locale, config } = useVorda()
  const auth = useAuthPageState({ mode, ...options })
  const { submit, resend } = useEmailFlows(auth)
  const signInWithProvider = useSocialSignIn(auth)
  const signInAfterVerification = useSignInAfterVerification(auth)
  useAuthCallback(auth, signInAfterVerification)
  const lastMethod = useLastLoginMethod(mode === 'sign-in')

  const { busy, form, available, route, addresses } = auth
  const tellBusy = useEffectEvent((isBusy: boolean) => onBusyChange?.(isBusy))
  useEffect(() => tellBusy(busy), [busy])

  const callbackFailed = mode === 'auth-callback' && route.error !== undefined && !isSocialCancel(route.error)
  const parts = authCardParts({
    mode,
    available,
    configured: config !== null,
    form,
    lastMethodKnown: lastMethod !== undefined,
    callbackFailed,
  })

  return (
    <View style={styles.card}>
      <AuthHead mode={mode} branded={branded} callbackFailed={callbackFailed} headingStyle={headingStyle} />
      <AuthNotices auth={auth} parts={parts} />
      <SignInChoices auth={auth} parts={parts} lastMethod={lastMethod} onProvider={signInWithProvider} />
      {parts.signUpFollowUp && <VerificationEmailSentView auth={auth} onResend={resend} />}
      <AuthFields auth={auth} parts={parts} onSubmit={submit} />
      {parts.submit && mode !== 'auth-callback' && <SubmitButton auth={auth} mode={mode} onPress={submit} />}
      {parts.verificationFollowUp && <ResendVerificationView auth={auth} onResend={resend} />}
      {parts.signUpConsent && <ConsentLine kind="signUpConsent" disabled={busy} />}
      {parts.backToSignIn && (
        <TextLink href={addresses.signIn} replace disabled={busy}>
          {message(locale, 'auth.errorPage.backToSignIn')}
        </TextLink>
      )}
      {parts.links && <AuthLinks auth={auth} />}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    padding: theme.space[20],
    borderRadius: 28,
    borderWidth: theme.borderWidth[1],
    borderColor: authPalette.cardLine,
    backgroundColor: authPalette.card,
  },
  card: { gap: theme.space[16] },
})
