export { AccountDeletionScreen as default } from '@/features/account/screens/AccountDeletionScreen'
