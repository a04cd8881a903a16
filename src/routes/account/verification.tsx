export { AccountVerificationScreen as default } from '@/features/auth/screens/AccountVerificationScreen'
