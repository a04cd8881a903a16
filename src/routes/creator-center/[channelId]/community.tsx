export { CommunityScreen as default } from '@/features/studio/screens/CommunityScreen'
