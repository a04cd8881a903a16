import { useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import type { MenuAction } from '@/design/pieces/ActionMenu'
import { subscribeToNothing } from '@/rules/createStore'
import { useCommentTranslations } from './CommentTranslationProvider'
import { useSetCommentTranslation } from './useSetCommentTranslation'

/**
 * Returns the menu item that turns automatic translation on or off, or null when nothing can be translated.
 */
export function useCommentTranslationItem(show = true): MenuAction | null {
  const { locale } = useVorda()
  const { controller, available } = useCommentTranslations()
  const setAutoTranslate = useSetCommentTranslation(on => controller?.setEnabled(on))
  const checked = useSyncExternalStore(
    controller?.subscribe ?? subscribeToNothing,
    () => controller?.enabled() === true,
  )
  if (!show || !available || !controller) return null

  return {
    key: 'translate',
    label: message(locale, 'translation.autoComments'),
    checked,
    onPress: () => setAutoTranslate(!checked),
  }
}
