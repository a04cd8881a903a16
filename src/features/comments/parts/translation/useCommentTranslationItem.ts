import { useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import type { MenuAction } from '@/design/pieces/ActionMenu'
import { useAction } from '@/design/pieces/useAction'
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
  const { run } = useAction()
  const checked = useSyncExternalStore(
    controller?.subscribe ?? neverChanges,
    () => controller?.enabled() === true,
  )
  if (!show || !available || !controller) return null

  const turn = (on: boolean) =>
    run(async () => {
      controller.setEnabled(on)
      if (!viewer) return saveDeviceEnabled(on)
      if (await saveTranslationChoice(on, viewer.id).catch(() => null)) return
      controller.setEnabled(!on)
      toast(message(locale, 'translation.autoSaveFailed'))
    })
  return {
    key: 'translate',
    label: message(locale, 'translation.autoComments'),
    checked,
    onPress: () => void turn(!checked),
  }
}
