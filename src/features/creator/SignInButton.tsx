import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useSignIn } from '@/design/navigation/useSignIn'
import { Feedback } from './Feedback'
import { RetryButton } from './RetryButton'
import { StudioButton } from './StudioButton'

/** Stands in place of a creator's page for guests, and for those of whom nobody knows yet whether they are. */
export function SignInButton() {
  const { locale, ready, error, refresh } = useVorda()
  const signIn = useSignIn()
  if (!ready) return <Feedback busy />
  return (
    <>
      <Feedback error={error} />
      {!!error && <RetryButton onPress={() => void refresh()} />}
      <StudioButton variant="primary" testID="button-sign-in" onPress={signIn}>
        {message(locale, 'common.signIn')}
      </StudioButton>
    </>
  )
}
