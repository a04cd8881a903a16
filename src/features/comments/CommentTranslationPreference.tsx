import { useRef, useState } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { useToast } from '@/design/toast/useToast'
import { saveTranslationChoice } from './parts/translation/saveTranslationChoice'

/** The account's switch for the translation of comments, where there is any. */
export function CommentTranslationPreference() {
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const { data } = useRead<'commentTranslationPreference'>(
    viewer && '/api/beta/comment-translation-preference',
  )
  const [chosen, setChosen] = useState<boolean | null>(null)
  const saving = useRef(false)
  if (!viewer || !data?.available) return null
  const checked = chosen ?? data.enabled ?? true

  async function turn(on: boolean, viewerId: string) {
    if (saving.current) return
    saving.current = true
    setChosen(on)
    const saved = await saveTranslationChoice(on, viewerId).catch(() => null)
    saving.current = false
    if (saved) return
    setChosen(!on)
    toast(message(locale, 'translation.autoSaveFailed'))
  }
  return (
    <SettingSwitch
      testID="auto-translate-comments"
      label={message(locale, 'translation.autoComments')}
      description={message(locale, 'translation.aiNote')}
      checked={checked}
      onChange={on => void turn(on, viewer.id)}
    />
  )
}
