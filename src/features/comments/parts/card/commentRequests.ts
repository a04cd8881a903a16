import { ask } from '@/client/ask'
import type { EditCommentInput, ReportInput } from '@/contract/communityInputs'
import { lookAtComment, lookWhetherGone } from '../../lookAtComment'

/** What one person asks of the service about one comment. What was done without an answer has not failed. */
export function commentRequests(id: string, expectedViewer: string | null) {
  const path = `/api/beta/comments/${encodeURIComponent(id)}` as const
  return {
    like: (wanted: boolean) =>
      ask<'setCommentLiked'>(`${path}/like`, {
        method: 'PUT',
        body: { liked: wanted },
        expectedViewer,
        ifLost: 'sendAgain',
      }).then(({ liked, likeCount }) => ({ liked, likeCount })),

    heart: (hearted: boolean) =>
      ask<'setCreatorHeart'>(`${path}/creator-heart`, {
        method: 'PUT',
        body: { hearted },
        expectedViewer,
        ifLost: 'sendAgain',
      }).then(({ creatorHeart }) => creatorHeart),

    edit(edit: EditCommentInput) {
      const body = edit.body.trim()
      return ask<'editComment'>(path, {
        method: 'PATCH',
        body: edit,
        expectedViewer,
        ifLost: lookAtComment(id, expectedViewer, held =>
          held?.body === body && held.spoiler === edit.spoiler ? held : null,
        ),
      })
    },

    remove: () =>
      ask<'deleteComment'>(path, {
        method: 'DELETE',
        expectedViewer,
        ifLost: lookWhetherGone(id, expectedViewer),
      }),

    report: (report: ReportInput) =>
      ask<'reportComment'>(`${path}/reports`, {
        method: 'POST',
        body: report,
        expectedViewer,
        ifLost: 'sendAgain',
      }),

    read: () => ask<'communityComment'>(`${path}?revealIds=${encodeURIComponent(id)}`, { expectedViewer }),

    scene: () =>
      ask<'commentAnchor'>(`${path}/anchor?revealIds=${encodeURIComponent(id)}`, { expectedViewer }),
  }
}
