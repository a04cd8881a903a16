import { useWords } from '@/client/useWords'
import { KButton } from '@/design/kit/KButton'
import { requiresEmailDelivery, type AuthMode } from '@/rules/auth/authMode'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import type { AuthPageState } from '../flows/useAuthPageState'
import { AUTH_MODE_TEXTS } from './modeTexts'

interface SubmitButtonProps {
  auth: AuthPageState
  mode: Exclude<AuthMode, 'auth-callback'>
  onPress: () => void
}

export function SubmitButton({ auth, mode, onPress }: SubmitButtonProps) {
  const say = useWords(AUTH_TEXTS)
  const { busy, runningTask, available, form, route } = auth
  const { submit, submitting } = AUTH_MODE_TEXTS[mode]
  // True when the button opens the password step, or verifies the email with the token of its link.
  const continues =
    (mode === 'sign-in' && form.step === 'email') || (mode === 'verify-email' && !!route.token)
  const idleText = continues ? 'continue' : submit
  return (
    <KButton
      size="l"
      variant="primary"
      disabled={busy || (requiresEmailDelivery(mode) && !available.deliverable)}
      onPress={onPress}
    >
      {say(runningTask === 'submit' ? submitting : idleText)}
    </KButton>
  )
}
