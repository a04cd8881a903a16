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
 * report other comments or block their authors. `WatchModerationMenu` adds the actions of the channel's
 * owner.
 */
export function CommentMenu({ actions, creator }: CommentMenuProps) {
  const { viewer, locale } = useVorda()
  const say = useWords(commentWords)
  if (!viewer?.emailVerified) return null
  const { busy, comment } = actions
  const { author, episodeId, isOwn, postId, videoId } = comment
  const editItem = { key: 'edit', label: say('edit'), onPress: actions.edit }
  const deleteItem: MenuAction = {
    key: 'delete',
    label: say('delete'),
    destructive: true,
    disabled: busy,
    onPress: actions.remove,
  }
  const reportItem = {
    key: 'report',
    label: message(locale, 'postCopy.report'),
    onPress: actions.openReport,
  }
  const blockItem: MenuAction = {
    key: 'block',
    label: say('blockUser'),
    destructive: true,
    disabled: busy,
    onPress: actions.blockAuthor,
  }
  const ownItems = isReadableComment(comment) ? [editItem, deleteItem] : []
  const otherItems = [reportItem, ...(author.deleted ? [] : [blockItem])]
  const items = isOwn ? ownItems : otherItems
  const isOnVideo = !postId && (episodeId || videoId)
  if (creator && isOnVideo) {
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
