import { useAsk } from '@/client/useAsk'
import { optimisticChange } from '@/client/load/optimistic'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useWrite } from '@/design/pieces/useWrite'
import { useToast } from '@/design/toast/useToast'
import { useUndoableChange } from '@/design/toast/useUndoableChange'
import { saveDeviceEnabled } from '../../guestTranslation'

export const COMMENT_TRANSLATION_PREFERENCE_PATH = '/api/beta/comment-translation-preference'

/**
 * Returns a function that turns the automatic translation of comments on or off. A guest's choice is stored
 * on the phone. `show` is called with the new value at once, and with the old one if saving fails.
 */
export function useSetCommentTranslation(show: (on: boolean) => void = () => {}) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const change = useUndoableChange()
  const save = async (enabled: boolean) =>
    viewer
      ? ask<'setCommentTranslationPreference'>(COMMENT_TRANSLATION_PREFERENCE_PATH, {
          body: { enabled },
          ifLost: 'sendAgain',
        })
      : saveDeviceEnabled(enabled)
  // `show` updates what the caller shows, and `optimistic` the preference in the cache.
  const { run } = useWrite(
    (on: boolean) => change({ show: changed => show(changed ? on : !on), send: () => save(on) }),
    {
      optimistic: enabled =>
        optimisticChange<'commentTranslationPreference'>(COMMENT_TRANSLATION_PREFERENCE_PATH, preference => ({
          ...preference,
          enabled,
        })),
      onError: () => toast(message(locale, 'translation.autoSaveFailed')),
    },
  )
  return (on: boolean) => void run(on)
}
