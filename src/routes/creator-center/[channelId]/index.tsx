export { WorkListScreen as default } from '@/features/studio/screens/WorkListScreen'
