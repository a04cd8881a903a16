export { AppRewardScreen as default } from '@/features/engagement/screens/AppRewardScreen'
