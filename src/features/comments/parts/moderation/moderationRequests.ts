import type { Ask } from '@/client/createAsk'
import { recheckDeletion } from '../recheckComment'

/** What a channel's owner can do about comments and their authors. */
export type ModerationAction =
  | { intent: 'delete'; commentId: string; thanks: boolean }
  | { intent: 'block'; commentId: string; channelId: string; userId: string }
  | { intent: 'unblock'; channelId: string; userId: string }

export type ModerationIntent = ModerationAction['intent']

const idOf = encodeURIComponent

/**
 * Sends the chosen action. If the response is lost, an action that the service has carried out still counts
 * as successful.
 */
export function sendModerationAction(ask: Ask, choice: ModerationAction): Promise<unknown> {
  if (choice.intent === 'delete') {
    const { commentId: id } = choice
    const address = `/api/beta/comments/${idOf(id)}/channel-moderation` as const
    const ifLost = recheckDeletion(ask, id)
    return ask<'deleteChannelComment'>(address, { method: 'DELETE', ifLost })
  }

  const { channelId, userId } = choice
  const blocks = `/api/beta/channels/${idOf(channelId)}/comment-blocks` as const
  if (choice.intent === 'unblock') {
    return ask<'unblockChannelCommentAuthor'>(`${blocks}/${idOf(userId)}`, {
      method: 'DELETE',
      ifLost: 'sendAgain',
    })
  }
  return ask<'blockChannelCommentAuthor'>(`/api/beta/comments/${idOf(choice.commentId)}/channel-block`, {
    body: { blocked: true },
    ifLost: 'sendAgain',
  })
}
