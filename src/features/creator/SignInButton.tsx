import { useWindowDimensions } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useOpenSignIn } from '@/design/navigation/useOpenSignIn'
import { theme } from '@/design/theme'
import { Feedback } from './Feedback'
import { RetryButton } from './RetryButton'
import { StudioButton } from './StudioButton'

/**
 * Shown to guests in place of a creator's page. Shows a spinner until the app knows whether somebody is
 * signed in.
 */
export function SignInButton() {
  const { locale, ready, error, refresh } = useVorda()
  const signIn = useOpenSignIn()
  // Keeps the button below the toast that appears when the session has ended.
  const belowToast = { marginTop: theme.space[48] * useWindowDimensions().fontScale }
  if (!ready) return <Feedback busy />
  return (
    <>
      <Feedback error={error} />
      {!!error && <RetryButton onPress={() => void refresh()} />}
      <StudioButton variant="primary" testID="button-sign-in" onPress={signIn} layout={belowToast}>
        {message(locale, 'common.signIn')}
      </StudioButton>
    </>
  )
}
