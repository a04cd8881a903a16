import { AuthScreen } from '@/features/auth/AuthScreen'

export default function SignUpRoute() {
  return <AuthScreen mode="sign-up" />
}
