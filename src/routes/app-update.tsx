export { AppUpdateScreen as default } from '@/features/support/screens/AppUpdateScreen'
