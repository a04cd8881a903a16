import { laterPage } from '@/shell/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function VerifyEmailRoute() {
  return <AuthScreen mode="verify-email" />
}
