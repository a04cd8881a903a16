import { ask } from '@/client/ask'

/** What the owner of a channel can do about comments and those who write them. */
export type ModerationChoice =
  | { intent: 'delete'; commentId: string; thanks: boolean }
  | { intent: 'block'; commentId: string }
  | { intent: 'unblock'; channelId: string; userId: string }

export type ModerationIntent = ModerationChoice['intent']

const idOf = encodeURIComponent

export function moderate(choice: ModerationChoice, expectedViewer: string | null): Promise<unknown> {
  if (choice.intent === 'unblock') {
    const { channelId, userId } = choice
    return ask<'unblockChannelCommentAuthor'>(
      `/api/beta/channels/${idOf(channelId)}/comment-blocks/${idOf(userId)}`,
      { method: 'DELETE', expectedViewer },
    )
  }
  const comment = `/api/beta/comments/${idOf(choice.commentId)}` as const
  return choice.intent === 'delete'
    ? ask<'deleteChannelComment'>(`${comment}/channel-moderation`, { method: 'DELETE', expectedViewer })
    : ask<'blockChannelCommentAuthor'>(`${comment}/channel-block`, {
        method: 'PUT',
        body: { blocked: true },
        expectedViewer,
      })
}
