import { laterPage } from '@/shell/root/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function AuthCallbackRoute() {
  return <AuthScreen mode="auth-callback" />
}
