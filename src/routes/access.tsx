import { AuthScreen } from '@/features/auth/AuthScreen'

export default function AccessRoute() {
  return <AuthScreen mode="access" />
}
