import { lazyPage } from '@/shell/lazyPage'

const AuthScreen = lazyPage(pages => pages.AuthScreen)

export default function ResetPasswordRoute() {
  return <AuthScreen mode="reset-password" />
}
