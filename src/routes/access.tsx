import { laterPage } from '@/shell/root/laterPage'

const AuthScreen = laterPage(pages => pages.AuthScreen)

export default function AccessRoute() {
  return <AuthScreen mode="access" />
}
