import type { UiLocale } from '@/copy/locales'

/** What the service holds after a follow control was pressed. */
export interface ChannelFollowChange {
  viewerId: string
  locale: UiLocale
  channelId: string
  followed: boolean
}

type Listener = (change: ChannelFollowChange) => void

const listeners = new Set<Listener>()

export const publishChannelFollowChange = (change: ChannelFollowChange): void =>
  listeners.forEach(listener => listener(change))

/** The answer ends it. */
export function subscribeChannelFollowChanges(listener: Listener): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
