/** Another name for `AccessPill`. No page uses it yet. */
export { AccessPill as EpisodePill } from '@/features/channels/AccessPill'
