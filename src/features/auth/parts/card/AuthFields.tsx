import { useEffect, useRef } from 'react'
import { StyleSheet, Text, View, type TextInput } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { theme, web } from '@/design/theme'
import type { AuthCardParts } from '@/rules/auth/authCardParts'
import { PASSWORD_MAX_LENGTH, PASSWORD_MIN_LENGTH } from '@/copy/authError'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import type { AuthPageState } from '../flows/useAuthPageState'
import { AuthField } from './AuthField'

interface AuthFieldsProps {
  auth: AuthPageState
  parts: AuthCardParts
  onSubmit: () => void
}

/** The input fields of each mode. `autoComplete` tells password managers what each field is for. */
export function AuthFields({ auth, parts, onSubmit }: AuthFieldsProps) {
  const { locale } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const secretField = useRef<TextInput>(null)
  const confirmationField = useRef<TextInput>(null)
  const emailField = useRef<TextInput>(null)
  const { mode, available, form, change, stepBack, busy } = auth
  const isSignIn = mode === 'sign-in'
  const isSignUp = mode === 'sign-up'
  // The password field is disabled during a sign-in and loses the focus. After a failed sign-in it is focused
  // again.
  const signInFailed = isSignIn && auth.failedTask === 'submit'
  useEffect(() => {
    if (signInFailed) secretField.current?.focus()
  }, [signInFailed])
  // For fields of the modes that need an email from the service, such as the sign-up.
  const editable = !busy && available.deliverable
  const isEmailOnly = mode === 'forgot-password' || mode === 'verify-email'
  const isNewPassword = isSignUp || mode === 'reset-password'
  const secretLabel =
    mode === 'access' ? 'accessCode' : mode === 'reset-password' ? 'newPassword' : 'password'

  return (
    <>
      {parts.emailSummary && (
        <View style={styles.summary}>
          <Text numberOfLines={1} style={styles.email}>
            {form.email}
          </Text>
          <KButton size="s" variant="tonal" disabled={busy} onPress={stepBack}>
            {message(locale, 'auth.edit')}
          </KButton>
        </View>
      )}
      {parts.name && (
        <AuthField
          label={say('name')}
          value={form.name}
          onChangeText={name => change({ name })}
          editable={editable}
          maxLength={100}
          autoComplete="name"
          autoCapitalize="words"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => emailField.current?.focus()}
        />
      )}
      {parts.email && (
        <AuthField
          ref={emailField}
          label={say('email')}
          // At the password step, only password managers use this field. `emailSummary` shows the email.
          hidden={parts.emailHidden}
          tabIndex={parts.emailHidden ? -1 : 0}
          value={form.email}
          onChangeText={email => change({ email })}
          editable={isSignIn ? !busy && form.step === 'email' : editable}
          // If there are sign-in providers, this field appears only after the viewer has chosen to continue
          // with email, so the keyboard may open at once.
          autoFocus={isSignIn && available.anyProvider}
          keyboardType="email-address"
          autoCorrect={false}
          autoComplete={isSignIn ? 'username' : 'email'}
          returnKeyType={isEmailOnly ? 'go' : 'next'}
          submitBehavior={isEmailOnly ? 'blurAndSubmit' : 'submit'}
          onSubmitEditing={parts.name ? () => secretField.current?.focus() : onSubmit}
        />
      )}
      {parts.secret && (
        <AuthField
          ref={secretField}
          label={say(secretLabel)}
          help={
            isNewPassword ? `${PASSWORD_MIN_LENGTH}–${PASSWORD_MAX_LENGTH}${say('characters')}` : undefined
          }
          value={form.secret}
          onChangeText={text => change({ secret: text })}
          editable={isSignUp ? editable : !busy}
          autoFocus={isSignIn}
          secureTextEntry
          autoCorrect={false}
          autoComplete={isSignIn ? 'current-password' : mode === 'access' ? 'off' : 'new-password'}
          maxLength={PASSWORD_MAX_LENGTH}
          returnKeyType={parts.confirmation ? 'next' : 'go'}
          submitBehavior={parts.confirmation ? 'submit' : 'blurAndSubmit'}
          onSubmitEditing={parts.confirmation ? () => confirmationField.current?.focus() : onSubmit}
        />
      )}
      {parts.confirmation && (
        <AuthField
          ref={confirmationField}
          label={say('confirmation')}
          value={form.confirmation}
          onChangeText={confirmation => change({ confirmation })}
          editable={!busy}
          secureTextEntry
          autoCorrect={false}
          autoComplete="new-password"
          maxLength={PASSWORD_MAX_LENGTH}
          returnKeyType="go"
          onSubmitEditing={onSubmit}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  email: { ...appText.body, flex: 1, color: web.text1 },
})
