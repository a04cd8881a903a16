import type { Ask } from '@/client/createAsk'
import type { IdempotentSend } from '@/client/createIdempotentSend'
import { ClientError } from '@/client/http/ClientError'
import type { Channel } from '@/contract/channels'
import { channelInput, type CreateChannelInput } from '@/contract/communityInputs'
import { matchesInput } from '@/contract/matchesInput'
import { initialChannelInput } from '@/rules/creator/channelForm'

interface SaveChannelOptions {
  ask: Ask
  /** The id of the channel to update, or null to create one. */
  id: string | null
  body: CreateChannelInput
  sendOnce: IdempotentSend<CreateChannelInput, Channel>
}

const HANDLE_TAKEN = 'CHANNEL_HANDLE_TAKEN'

const isTaken = (failure: unknown): failure is ClientError =>
  failure instanceof ClientError && failure.code === HANDLE_TAKEN

/**
 * If the handle is taken, throws an error that the form shows at its handle field. `isOwn` is true if another
 * channel of the viewer has the handle. Any other error is thrown unchanged.
 */
function throwAsFieldError(failure: unknown, isOwn = false): never {
  if (!isTaken(failure)) throw failure
  const issue = { path: ['handle'], code: 'custom', message: isOwn ? 'CHANNEL_HANDLE_OWN' : HANDLE_TAKEN }
  throw new ClientError('INPUT_INVALID', failure.message, failure.status, undefined, [issue])
}

/**
 * Updates a channel, or creates one if `id` is null. After a lost response, `sendOnce` looks for the created
 * channel (`list`, `matches`) instead of creating a second one, and updates it if the input has changed since
 * (`revise`).
 */
export function saveChannel({ ask, id, body, sendOnce }: SaveChannelOptions): Promise<Channel> {
  // The accepted terms are only sent when a channel is created, and are not part of the channel.
  const { creatorTermsVersion: _, ...channelFields } = body
  const pathOf = (channelId: string) => `/api/beta/channels/${encodeURIComponent(channelId)}` as const
  const update = (channelId: string) =>
    ask<'updateChannel'>(pathOf(channelId), { method: 'PATCH', body: channelFields, ifLost: 'sendAgain' })
  if (id !== null) return update(id).catch(throwAsFieldError)
  const list = () => ask<'managedChannels'>('/api/beta/channels')
  const matches = (channel: Channel, { creatorTermsVersion: _terms, ...sent }: CreateChannelInput) =>
    matchesInput(channelInput, initialChannelInput(channel), sent)
  return sendOnce({
    content: body,
    send: () => ask<'createChannel'>('/api/beta/channels', { body, ifLost: 'fail' }),
    list,
    matches,
    revise: channel => update(channel.id),
  }).catch(async (failure: unknown) => {
    // The handle may belong to the viewer's own channel, created by an earlier request whose response was
    // lost.
    const channels = isTaken(failure) ? await list().catch(() => []) : []
    const isOwn = channels.some(({ handle }) => handle === body.handle)
    return throwAsFieldError(failure, isOwn)
  })
}
