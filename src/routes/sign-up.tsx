import { laterPage } from '@/shell/root/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function SignUpRoute() {
  return <AuthScreen mode="sign-up" />
}
