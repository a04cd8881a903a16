import { laterPage } from '@/shell/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function AccessRoute() {
  return <AuthScreen mode="access" />
}
