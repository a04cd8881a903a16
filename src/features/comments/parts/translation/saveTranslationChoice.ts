import { ask } from '@/client/ask'

/** Whether the comments of a signed-in viewer are translated without being asked for. */
export const saveTranslationChoice = (enabled: boolean, viewerId: string) =>
  ask<'setCommentTranslationPreference'>('/api/beta/comment-translation-preference', {
    method: 'PUT',
    body: { enabled },
    expectedViewer: viewerId,
  })
