import { useState } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { useTranslationChoice } from './parts/translation/useTranslationChoice'

/** The account's switch for the translation of comments, where there is any. */
export function CommentTranslationPreference() {
  const { viewer, locale } = useVorda()
  const { data, loading } = useRead<'commentTranslationPreference'>(
    viewer && '/api/beta/comment-translation-preference',
  )
  const [chosen, setChosen] = useState<boolean | null>(null)
  const choose = useTranslationChoice(setChosen)
  if (!viewer || !(data ? data.available : loading)) return null
  const checked = data && (chosen ?? data.enabled ?? true)
  return (
    <SettingSwitch
      testID="auto-translate-comments"
      label={message(locale, 'translation.autoComments')}
      description={message(locale, 'translation.aiNote')}
      checked={checked}
      onChange={choose}
    />
  )
}
