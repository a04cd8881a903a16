export { BlockedScreen as default } from '@/features/channels/screens/BlockedScreen'
