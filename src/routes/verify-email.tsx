import { lazyPage } from '@/shell/lazyPage'

const AuthScreen = lazyPage(pages => pages.AuthScreen)

export default function VerifyEmailRoute() {
  return <AuthScreen mode="verify-email" />
}
