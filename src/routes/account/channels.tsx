export { MyChannelScreen as default } from '@/features/account/screens/MyChannelScreen'
