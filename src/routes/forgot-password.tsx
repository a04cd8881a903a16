import { laterPage } from '@/shell/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function ForgotPasswordRoute() {
  return <AuthScreen mode="forgot-password" />
}
