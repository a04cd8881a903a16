export { AccessPill as EpisodePill } from '@/features/channels/AccessPill'
