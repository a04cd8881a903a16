import { useRef } from 'react'
import { ask } from '@/client/ask'
import { heldAtLast } from '@/client/heldAtLast'
import { isUnanswered } from '@/client/http/ClientError'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { useIsMounted } from '@/design/useIsMounted'
import { useToast } from '@/design/toast/useToast'
import { useUndoable } from '@/design/toast/useUndoable'
import { saveDeviceEnabled } from '../../guestTranslation'

const PREFERENCE = '/api/beta/comment-translation-preference'

const read = (expectedViewer: string) => ask<'commentTranslationPreference'>(PREFERENCE, { expectedViewer })

const save = (enabled: boolean, expectedViewer: string) =>
  ask<'setCommentTranslationPreference'>(PREFERENCE, {
    method: 'PUT',
    body: { enabled },
    expectedViewer,
    ifLost: 'sendAgain',
  })

/** Gives a function that chooses whether comments are translated without being asked for. Guests choose for this phone. */
export function useTranslationChoice(show: (on: boolean) => void) {
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const change = useUndoable()
  const { run } = useAction()
  const isMounted = useIsMounted()
  const newest = useRef<object | null>(null)

  /** The service may hold a choice that nobody has answered. */
  async function showHeld(viewerId: string, choice: object) {
    const held = await heldAtLast(
      () => read(viewerId),
      () => isMounted() && newest.current === choice,
    )
    if (typeof held?.enabled === 'boolean') show(held.enabled)
  }

  async function choose(on: boolean) {
    const choice = {}
    newest.current = choice
    try {
      await change({
        show: changed => show(changed ? on : !on),
        send: async () => (viewer ? save(on, viewer.id) : saveDeviceEnabled(on)),
      })
    } catch (failure) {
      toast(message(locale, 'translation.autoSaveFailed'))
      if (viewer && isUnanswered(failure)) void showHeld(viewer.id, choice)
    }
  }
  return (on: boolean) => void run(() => choose(on))
}
