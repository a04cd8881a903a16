export { ChannelSettingsScreen as default } from '@/features/creator/screens/ChannelSettingsScreen'
