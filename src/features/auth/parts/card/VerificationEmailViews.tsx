import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { CentredDotSeparatedRow } from '@/design/pieces/CentredDotSeparatedRow'
import { theme } from '@/design/theme'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import { deliveryMessage } from '@/rules/auth/deliveryMessage'
import type { AuthPageState } from '../flows/useAuthPageState'
import { authPalette } from './authPalette'
import { TextLink } from './TextLink'

interface FollowUpProps {
  auth: AuthPageState
  onResend: () => void
}

function ResendButton({ auth, onResend, disabled }: FollowUpProps & { disabled: boolean }) {
  const say = useWords(AUTH_TEXTS)
  return (
    <KButton variant="tonal" disabled={disabled} onPress={onResend}>
      {say(auth.runningTask === 'resend' ? 'sending' : 'resend')}
    </KButton>
  )
}

/** Replaces the sign-up form once the verification email has been sent. */
export function VerificationEmailSentView({ auth, onResend }: FollowUpProps) {
  const say = useWords(AUTH_TEXTS)
  const { busy, available, addresses } = auth
  return (
    <>
      <ResendButton auth={auth} onResend={onResend} disabled={busy || !available.deliverable} />
      <CentredDotSeparatedRow layout={styles.links}>
        <TextLink href={addresses.signIn} replace disabled={busy}>
          {say('goToSignIn')}
        </TextLink>
        <TextLink href={addresses.forgotPassword} disabled={busy}>
          {say('resetPassword')}
        </TextLink>
      </CentredDotSeparatedRow>
    </>
  )
}

/** Offers a new verification email when a sign-in failed because the email is not verified. */
export function ResendVerificationView({ auth, onResend }: FollowUpProps) {
  const { t, config } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const disabled = auth.busy || !auth.form.email.trim()
  return (
    <View style={styles.block}>
      <Text style={styles.text}>{say('needNewLink')}</Text>
      <ResendButton auth={auth} onResend={onResend} disabled={disabled} />
      {config?.emailDelivery && (
        <Text style={styles.help}>{deliveryMessage(config.emailDelivery, t, false)}</Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: theme.space[8] },
  /** Wrapped links need more distance, because their touch areas are larger than their text. */
  links: { rowGap: theme.space[24] },
  text: { ...appText.label, color: authPalette.lead, textAlign: 'center' },
  help: { ...appText.caption, color: authPalette.help, textAlign: 'center' },
})
