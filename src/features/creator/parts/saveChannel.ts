import { ask } from '@/client/ask'
import { ClientError } from '@/client/http/ClientError'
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

const TAKEN = 'CHANNEL_HANDLE_TAKEN'

/** Only the service knows which handles are taken; its refusal belongs to the field like any other. */
function atField(failure: unknown): never {
  if (!(failure instanceof ClientError) || failure.code !== TAKEN) throw failure
  const issue = { path: ['handle'], code: 'custom', message: TAKEN }
  throw new ClientError('INPUT_INVALID', failure.message, failure.status, undefined, [issue])
}

export const saveChannel = (channel: SavedChannel): Promise<Channel> => send(channel).catch(atField)

async function send({ id, body, expectedViewer, unanswered }: SavedChannel): Promise<Channel> {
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
