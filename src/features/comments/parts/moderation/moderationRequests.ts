import type { Ask } from '@/client/createAsk'
import { recheckDeletion } from '../recheckComment'

/** What a channel's owner can do about comments and their authors. */
export type ModerationAction =
  | { intent: 'delete'; commentId: string; thanks: boolean }
  | { intent: 'block'; commentId: string; channelId: string; userId: string }
  | { intent: 'unblock'; channelId: string; userId: string }

export type ModerationIntent = ModerationAction['intent']

const encode = encodeURIComponent

/**
 * Sends the chosen action. If the response is lost, an action that the service has carried out still counts
 * as successful.
 */
export function sendModerationAction(ask: Ask, action: ModerationAction): Promise<unknown> {
  if (action.intent === 'delete') {
    const { commentId: id } = action
    const path = `/api/beta/comments/${encode(id)}/channel-moderation` as const
    const ifLost = recheckDeletion(ask, id)
    return ask<'deleteChannelComment'>(path, { method: 'DELETE', ifLost })
  }

  const { channelId, userId } = action
  const blocksPath = `/api/beta/channels/${encode(channelId)}/comment-blocks` as const
  if (action.intent === 'unblock') {
    return ask<'unblockChannelCommentAuthor'>(`${blocksPath}/${encode(userId)}`, {
      method: 'DELETE',
      ifLost: 'sendAgain',
    })
  }
  return ask<'blockChannelCommentAuthor'>(`/api/beta/comments/${encode(action.commentId)}/channel-block`, {
    body: { blocked: true },
    ifLost: 'sendAgain',
  })
}
