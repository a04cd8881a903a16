import { Button } from '../Button'
import { signIn } from '../signIn'
import { useStudioText } from '../useStudioText'

/** Stands in place of a creator's page for guests. */
export function SignInButton() {
  const t = useStudioText()
  return (
    <Button variant="primary" onPress={signIn}>
      {t('Sign in', '로그인', 'ログイン', {
        'zh-Hant': '登入',
        'zh-Hans': '登录',
        pt: 'Entrar',
        es: 'Iniciar sesión',
      })}
    </Button>
  )
}
