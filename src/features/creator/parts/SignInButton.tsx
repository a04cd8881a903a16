import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { Phrase } from '@/rules/phrase'
import { Feedback } from '../Feedback'
import { signIn } from '../signIn'
import { StudioButton } from '../StudioButton'
import { RetryButton } from './RetryButton'

/** Stands in place of a creator's page for guests, and for those of whom nobody knows yet whether they are. */
export function SignInButton() {
  const say = useWords(WORDS)
  const { ready, error, refresh } = useVorda()
  if (!ready) return <Feedback busy />
  return (
    <>
      <Feedback error={error} />
      {!!error && <RetryButton onPress={() => void refresh()} />}
      <StudioButton variant="primary" onPress={signIn}>
        {say('signIn')}
      </StudioButton>
    </>
  )
}

const WORDS = {
  signIn: {
    en: 'Sign in',
    ko: '로그인',
    ja: 'ログイン',
    'zh-Hant': '登入',
    'zh-Hans': '登录',
    pt: 'Entrar',
    es: 'Iniciar sesión',
  },
} satisfies Record<string, Phrase>
