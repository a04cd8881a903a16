import { ask } from '@/client/ask'
import type { Channel } from '@/contract/channels'
import type { CreateChannelInput } from '@/contract/communityInputs'

interface SavedChannel {
  /** The channel that is edited; null creates one. */
  id: string | null
  body: CreateChannelInput
  expectedViewer: string | null
  /** An earlier creation ended without an answer, so the channel may be there already. */
  unanswered: boolean
}

export async function saveChannel({ id, body, expectedViewer, unanswered }: SavedChannel): Promise<Channel> {
  if (id !== null) {
    const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
    return ask<'updateChannel'>(path, { method: 'PATCH', body, expectedViewer })
  }
  if (unanswered) {
    const own = await ask<'managedChannels'>('/api/beta/channels', { expectedViewer })
    const made = own.find(({ handle }) => handle === body.handle)
    if (made) return made
  }
  return ask<'createChannel'>('/api/beta/channels', { body, expectedViewer })
}
