import { ask } from '@/client/ask'
import { asWished } from '@/client/sure'

const PREFERENCE = '/api/beta/comment-translation-preference'

/** Whether the comments of a signed-in viewer are translated without being asked for. */
export const saveTranslationChoice = (enabled: boolean, expectedViewer: string) =>
  ask<'setCommentTranslationPreference'>(PREFERENCE, {
    method: 'PUT',
    body: { enabled },
    expectedViewer,
    ifLost: () => asWished(ask<'commentTranslationPreference'>(PREFERENCE, { expectedViewer }), { enabled }),
  })
