import type { UiLocale } from '@/copy/locales'

/** A follow or unfollow that the service has confirmed. `followed` is the new state. */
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

/** Returns the function that unsubscribes. */
export function subscribeChannelFollowChanges(listener: Listener): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
