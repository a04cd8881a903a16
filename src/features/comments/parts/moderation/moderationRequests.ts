import { ask } from '@/client/ask'
import { isListed } from '@/client/isListed'
import { sure } from '@/client/sure'
import { changeComment, isGone } from '../../changeComment'

/** What the owner of a channel can do about comments and those who write them. */
export type ModerationChoice =
  | { intent: 'delete'; commentId: string; thanks: boolean }
  | { intent: 'block'; commentId: string; channelId: string; userId: string }
  | { intent: 'unblock'; channelId: string; userId: string }

export type ModerationIntent = ModerationChoice['intent']

const idOf = encodeURIComponent

/** Does what was chosen. What turns out to be so already has not failed. */
export function moderate(choice: ModerationChoice, expectedViewer: string | null): Promise<unknown> {
  if (choice.intent === 'delete') {
    const { commentId: id } = choice
    const address = `/api/beta/comments/${idOf(id)}/channel-moderation` as const
    const send = () => ask<'deleteChannelComment'>(address, { method: 'DELETE', expectedViewer })
    return changeComment({ id, expectedViewer, send, done: isGone })
  }

  const { intent, channelId, userId } = choice
  const blocks = `/api/beta/channels/${idOf(channelId)}/comment-blocks` as const
  const send = () =>
    choice.intent === 'block'
      ? ask<'blockChannelCommentAuthor'>(`/api/beta/comments/${idOf(choice.commentId)}/channel-block`, {
          method: 'PUT',
          body: { blocked: true },
          expectedViewer,
        })
      : ask<'unblockChannelCommentAuthor'>(`${blocks}/${idOf(userId)}`, { method: 'DELETE', expectedViewer })
  return sure<unknown>(send, async () => {
    const isBlocked = await isListed(
      offset => ask<'channelCommentBlocks'>(`${blocks}?offset=${offset}&limit=20`, { expectedViewer }),
      user => user.id === userId,
    )
    return isBlocked === (intent === 'block') || null
  })
}
