export { AudienceScreen as default } from '@/features/studio/screens/AudienceScreen'
