import { lazyPage } from '@/shell/lazyPage'

const AuthScreen = lazyPage(pages => pages.AuthScreen)

export default function AccessRoute() {
  return <AuthScreen mode="access" />
}
