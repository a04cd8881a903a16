export { ChannelsScreen as default } from '@/features/catalog/screens/ChannelsScreen'
