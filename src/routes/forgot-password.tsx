import { AuthScreen } from '@/features/auth/AuthScreen'

export default function ForgotPasswordRoute() {
  return <AuthScreen mode="forgot-password" />
}
