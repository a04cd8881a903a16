import { useRef, useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import type { MenuAction } from '@/design/pieces/ActionMenu'
import { useToast } from '@/design/toast/useToast'
import { useTranslations } from './CommentTranslationProvider'
import { saveDeviceEnabled } from '../../guestTranslation'
import { saveTranslationChoice } from './saveTranslationChoice'

const neverChanges = () => () => {}

/** The switch for automatic translation in the menu of a list; null where there is nothing to translate. */
export function useCommentTranslationItem(show: boolean): MenuAction | null {
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const { controller, available } = useTranslations()
  const saving = useRef(false)
  const checked = useSyncExternalStore(
    controller?.subscribe ?? neverChanges,
    () => controller?.enabled() === true,
  )
  if (!show || !available || !controller) return null

  async function turn(on: boolean) {
    if (saving.current) return
    controller?.setEnabled(on)
    if (!viewer) return saveDeviceEnabled(on)
    saving.current = true
    const saved = await saveTranslationChoice(on, viewer.id).catch(() => null)
    saving.current = false
    if (saved) return
    controller?.setEnabled(!on)
    toast(message(locale, 'translation.autoSaveFailed'))
  }
  return {
    key: 'translate',
    label: message(locale, 'translation.autoComments'),
    checked,
    onPress: () => void turn(!checked),
  }
}
