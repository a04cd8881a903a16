import { laterPage } from '@/shell/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function SignUpRoute() {
  return <AuthScreen mode="sign-up" />
}
