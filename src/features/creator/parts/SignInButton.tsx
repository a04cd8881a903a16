import { useVorda } from '@/client/useVorda'
import { Feedback } from '../Feedback'
import { signIn } from '../signIn'
import { StudioButton } from '../StudioButton'
import { useStudioText } from '../useStudioText'
import { RetryButton } from './RetryButton'

/** Stands in place of a creator's page for guests, and for those of whom nobody knows yet whether they are. */
export function SignInButton() {
  const t = useStudioText()
  const { ready, error, refresh } = useVorda()
  if (!ready) return <Feedback busy />
  return (
    <>
      <Feedback error={error} />
      {!!error && <RetryButton onPress={() => void refresh()} />}
      <StudioButton variant="primary" onPress={signIn}>
        {t('Sign in', '로그인', 'ログイン', {
          'zh-Hant': '登入',
          'zh-Hans': '登录',
          pt: 'Entrar',
          es: 'Iniciar sesión',
        })}
      </StudioButton>
    </>
  )
}
