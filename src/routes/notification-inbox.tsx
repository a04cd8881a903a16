export { NotificationInboxScreen as default } from '@/features/engagement/screens/NotificationInboxScreen'
