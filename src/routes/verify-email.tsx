import { laterPage } from '@/shell/root/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function VerifyEmailRoute() {
  return <AuthScreen mode="verify-email" />
}
