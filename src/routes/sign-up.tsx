import { lazyPage } from '@/shell/lazyPage'

const AuthScreen = lazyPage(pages => pages.AuthScreen)

export default function SignUpRoute() {
  return <AuthScreen mode="sign-up" />
}
