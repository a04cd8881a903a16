import { AuthScreen } from '@/features/auth/AuthScreen'

export default function AuthCallbackRoute() {
  return <AuthScreen mode="auth-callback" />
}
