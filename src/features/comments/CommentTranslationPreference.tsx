import { useState } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { useAction } from '@/design/pieces/useAction'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { useToast } from '@/design/toast/useToast'
import { saveTranslationChoice } from './parts/translation/saveTranslationChoice'

/** The account's switch for the translation of comments, where there is any. */
export function CommentTranslationPreference() {
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const { data, loading } = useRead<'commentTranslationPreference'>(
    viewer && '/api/beta/comment-translation-preference',
  )
  const [chosen, setChosen] = useState<boolean | null>(null)
  const { run } = useAction()
  if (!viewer || !(data ? data.available : loading)) return null
  const checked = data && (chosen ?? data.enabled ?? true)

  const turn = (on: boolean, viewerId: string) =>
    run(async () => {
      setChosen(on)
      if (await saveTranslationChoice(on, viewerId).catch(() => null)) return
      setChosen(!on)
      toast(message(locale, 'translation.autoSaveFailed'))
    })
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
