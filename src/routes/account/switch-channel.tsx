export { ChannelsScreen as default } from '@/features/creator/screens/ChannelsScreen'
