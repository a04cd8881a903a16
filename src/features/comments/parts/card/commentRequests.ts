import type { Ask } from '@/client/createAsk'
import type { EditCommentInput, ReportInput } from '@/contract/communityInputs'
import { recheckComment, recheckDeletion } from '../recheckComment'

/**
 * The requests about one comment. When the response to a change is lost, the change is sent again, or the app
 * checks whether it was saved.
 */
export function commentRequests(ask: Ask, id: string) {
  const path = `/api/beta/comments/${encodeURIComponent(id)}` as const
  // Without this parameter, the service withholds the text and the scene of a spoiler.
  const revealQuery = `revealIds=${encodeURIComponent(id)}`
  return {
    like: (isLiked: boolean) =>
      ask<'setCommentLiked'>(`${path}/like`, {
        body: { liked: isLiked },
        ifLost: 'sendAgain',
      }).then(({ liked, likeCount }) => ({ liked, likeCount })),

    heart: (hearted: boolean) =>
      ask<'setCreatorHeart'>(`${path}/creator-heart`, {
        body: { hearted },
        ifLost: 'sendAgain',
      }).then(({ creatorHeart }) => creatorHeart),

    edit(input: EditCommentInput) {
      // The service stores the text without spaces at its ends.
      const savedBody = input.body.trim()
      return ask<'editComment'>(path, {
        method: 'PATCH',
        body: input,
        ifLost: recheckComment(ask, id, comment =>
          comment?.body === savedBody && comment.spoiler === input.spoiler ? comment : null,
        ),
      })
    },

    remove: () =>
      ask<'deleteComment'>(path, {
        method: 'DELETE',
        ifLost: recheckDeletion(ask, id),
      }),

    report: (report: ReportInput) =>
      ask<'reportComment'>(`${path}/reports`, {
        body: report,
        ifLost: 'sendAgain',
      }),

    read: () => ask<'communityComment'>(`${path}?${revealQuery}`),

    scene: () => ask<'commentAnchor'>(`${path}/anchor?${revealQuery}`),
  }
}
