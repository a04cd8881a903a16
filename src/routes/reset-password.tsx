import { laterPage } from '@/shell/root/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function ResetPasswordRoute() {
  return <AuthScreen mode="reset-password" />
}
