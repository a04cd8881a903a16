export { LegalScreen as default } from '@/features/support/screens/LegalScreen'
