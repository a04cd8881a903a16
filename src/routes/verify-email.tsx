import { AuthScreen } from '@/features/auth/AuthScreen'

export default function VerifyEmailRoute() {
  return <AuthScreen mode="verify-email" />
}
