import { ask } from '@/client/ask'
import { asWished } from '@/client/sure'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { useToast } from '@/design/toast/useToast'
import { useUndoable } from '@/design/toast/useUndoable'
import { saveDeviceEnabled } from '../../guestTranslation'

const PREFERENCE = '/api/beta/comment-translation-preference'

const save = (enabled: boolean, expectedViewer: string) =>
  ask<'setCommentTranslationPreference'>(PREFERENCE, {
    method: 'PUT',
    body: { enabled },
    expectedViewer,
    ifLost: () => asWished(ask<'commentTranslationPreference'>(PREFERENCE, { expectedViewer }), { enabled }),
  })

/** Gives a function that chooses whether comments are translated without being asked for. Guests choose for this phone. */
export function useTranslationChoice(show: (on: boolean) => void) {
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const change = useUndoable()
  const { run } = useAction()

  const choose = (on: boolean) =>
    change({
      show: changed => show(changed ? on : !on),
      send: async () => (viewer ? save(on, viewer.id) : saveDeviceEnabled(on)),
    }).catch(() => toast(message(locale, 'translation.autoSaveFailed')))
  return (on: boolean) => void run(() => choose(on))
}
