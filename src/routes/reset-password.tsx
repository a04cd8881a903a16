import { laterPage } from '@/shell/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function ResetPasswordRoute() {
  return <AuthScreen mode="reset-password" />
}
