import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { ActionMenu, type MenuAction } from '@/design/pieces/ActionMenu'
import { commentWords } from '@/rules/comments/commentWords'
import { isReadableComment } from '@/rules/comments/isReadableComment'
import type { CommentChannel } from '../../CommentChannel'
import { WatchModerationMenu } from '../moderation/WatchModerationMenu'
import type { CommentActions } from './useCommentActions'

interface CommentMenuProps {
  actions: CommentActions
  creator: CommentChannel | undefined
}

/**
 * The menu of a comment, for viewers with a verified email. They can edit or delete their own comments, and
 * report other comments or block their authors.
 */
export function CommentMenu({ actions, creator }: CommentMenuProps) {
  const { viewer, locale } = useVorda()
  const words = useWords(commentWords)
  if (!viewer?.emailVerified) return null
  const { busy, comment } = actions
  const { author, episodeId, isOwn, postId, videoId } = comment
  const own: MenuAction[] = [
    { key: 'edit', label: words('edit'), onPress: actions.edit },
    { key: 'delete', label: words('delete'), destructive: true, disabled: busy, onPress: actions.remove },
  ]
  const report = {
    key: 'report',
    label: message(locale, 'postCopy.report'),
    onPress: actions.openReport,
  }
  const block: MenuAction = {
    key: 'block',
    label: words('blockUser'),
    destructive: true,
    disabled: busy,
    onPress: actions.blockAuthor,
  }
  const others = [report, ...(author.deleted ? [] : [block])]
  const items = !isOwn ? others : isReadableComment(comment) ? own : []
  if (creator && !postId && (episodeId || videoId)) {
    return (
      <WatchModerationMenu
        comment={comment}
        channelId={creator.id}
        items={items}
        onDeleted={actions.afterModeration}
      />
    )
  }
  if (!items.length) return null
  return <ActionMenu testID="comment-menu" label={message(locale, 'commentCard.actions')} items={items} />
}
