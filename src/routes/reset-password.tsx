import { AuthScreen } from '@/features/auth/AuthScreen'

export default function ResetPasswordRoute() {
  return <AuthScreen mode="reset-password" />
}
