import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { goTo } from '@/design/navigation/goTo'
import { useOpenSignIn } from '@/design/navigation/useOpenSignIn'
import { ActionMenu } from '@/design/pieces/ActionMenu'
import { useCommentTranslationItem } from './parts/translation/useCommentTranslationItem'

interface CommentSettingsProps {
  /** True when the menu button is in a row of chips. */
  chip?: boolean
  hasComments?: boolean
}

export function CommentSettings({ chip = false, hasComments = false }: CommentSettingsProps) {
  const { viewer, locale } = useVorda()
  const signIn = useOpenSignIn()
  const translationItem = useCommentTranslationItem(hasComments)
  const blockedUsersItem = {
    key: 'blocked',
    label: message(locale, 'comments.blockedUsers'),
    onPress: () => (viewer ? goTo('/blocked-users') : signIn()),
  }
  return (
    <ActionMenu
      testID="comment-settings"
      label={message(locale, 'comments.settings')}
      chip={chip}
      items={translationItem ? [translationItem, blockedUsersItem] : [blockedUsersItem]}
    />
  )
}
