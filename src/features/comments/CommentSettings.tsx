import { usePathname } from 'expo-router'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { goTo } from '@/design/navigation/goTo'
import { ActionMenu } from '@/design/pieces/ActionMenu'
import { useCommentTranslationItem } from './parts/translation/useCommentTranslationItem'

interface CommentSettingsProps {
  /** The menu stands in a row of chips. */
  chip?: boolean
  hasComments?: boolean
}

export function CommentSettings({ chip = false, hasComments = false }: CommentSettingsProps) {
  const { viewer, locale } = useVorda()
  const path = usePathname()
  const translation = useCommentTranslationItem(hasComments)
  const blocked = {
    key: 'blocked',
    label: message(locale, 'comments.blockedUsers'),
    onPress: () => goTo(viewer ? '/blocked-users' : `/sign-in?returnTo=${encodeURIComponent(path)}`),
  }
  return (
    <ActionMenu
      testID="comment-settings"
      label={message(locale, 'comments.settings')}
      chip={chip}
      items={translation ? [translation, blocked] : [blocked]}
    />
  )
}
