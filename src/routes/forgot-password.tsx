import { lazyPage } from '@/shell/lazyPage'

const AuthScreen = lazyPage(pages => pages.AuthScreen)

export default function ForgotPasswordRoute() {
  return <AuthScreen mode="forgot-password" />
}
