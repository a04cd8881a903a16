import { lazyPage } from '@/shell/lazyPage'

const AuthScreen = lazyPage(pages => pages.AuthScreen)

export default function AuthCallbackRoute() {
  return <AuthScreen mode="auth-callback" />
}
