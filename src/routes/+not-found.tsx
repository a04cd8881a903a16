export { NotFoundScreen as default } from '@/features/support/screens/NotFoundScreen'
