import { laterPage } from '@/shell/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function AuthCallbackRoute() {
  return <AuthScreen mode="auth-callback" />
}
