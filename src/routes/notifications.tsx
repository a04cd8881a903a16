export { NotificationSettingsScreen as default } from '@/features/engagement/screens/NotificationSettingsScreen'
