import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import {
  COMMENT_TRANSLATION_PREFERENCE_PATH,
  useSetCommentTranslation,
} from './parts/translation/useSetCommentTranslation'

/**
 * The account's switch for the automatic translation of comments. Hidden when translation isn't available.
 */
export function CommentTranslationPreference() {
  const { viewer, locale } = useVorda()
  const { data, loading } = useRead<'commentTranslationPreference'>(
    viewer && COMMENT_TRANSLATION_PREFERENCE_PATH,
  )
  const setAutoTranslate = useSetCommentTranslation()
  const mayBeAvailable = data ? data.available : loading
  if (!viewer || !mayBeAvailable) return null
  return (
    <SettingSwitch
      testID="auto-translate-comments"
      label={message(locale, 'translation.autoComments')}
      description={message(locale, 'translation.aiNote')}
      // `enabled` is null until the viewer has chosen. The switch is then on.
      checked={data && (data.enabled ?? true)}
      onChange={setAutoTranslate}
    />
  )
}
