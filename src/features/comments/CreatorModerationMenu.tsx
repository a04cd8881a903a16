import type { ReactNode } from 'react'
import { useVorda } from '@/client/useVorda'
import type { ChannelRole } from '@/contract/channels'
import type { CommunityComment } from '@/contract/comments'
import { message } from '@/copy/message'
import { ActionMenu, type MenuAction } from '@/design/pieces/ActionMenu'
import { canManageChannel } from '@/rules/channels/canManageChannel'
import { useConfirmedModeration } from './parts/moderation/useConfirmedModeration'

interface CommentMenuProps {
  comment: CommunityComment
  /** Actions that the caller adds to the menu. */
  items?: readonly MenuAction[]
  onDeleted: () => void
  /** Called with the rendered menu. Returns the layout that contains it. */
  children?: (menu: ReactNode) => ReactNode
}

export interface CreatorModerationMenuProps extends CommentMenuProps {
  channelId: string | null | undefined
  role: ChannelRole | null | undefined
}

/**
 * The menu of a comment. Viewers whose `role` in the channel allows moderation can also delete the comment,
 * and block its author from commenting in the channel.
 */
export function CreatorModerationMenu({ channelId, role, ...menuProps }: CreatorModerationMenuProps) {
  const { viewer, locale } = useVorda()
  const { comment, items = [], children } = menuProps
  const { id, author, episodeId, postId, state, videoId } = comment
  // Comments on a channel's posts can't be moderated here.
  const isOnVideo = !postId && (episodeId || videoId)
  const canModerate =
    viewer?.emailVerified && channelId && canManageChannel(role, 'MODERATE') && state !== 'DELETED'
  if (canModerate && isOnVideo) {
    // A new key closes the confirmation that is open for the previous comment or viewer.
    const key = [viewer.id, channelId, id, author.id, state].join()
    return <ModerationRow key={key} channelId={channelId} {...menuProps} />
  }
  if (!items.length) return null
  const menu = (
    <ActionMenu testID="comment-menu" label={message(locale, 'commentCard.actions')} items={items} />
  )
  return children ? children(menu) : menu
}

interface ModerationRowProps extends CommentMenuProps {
  channelId: string
}

/**
 * The menu with the channel's actions, and the dialog that confirms them. `children` can place the menu in a
 * layout.
 */
function ModerationRow({ comment, channelId, items = [], onDeleted, children }: ModerationRowProps) {
  const { locale } = useVorda()
  const { busy, choose, label, panel } = useConfirmedModeration()
  const { id, author, creatorId, isOwn, state, thanksCoins } = comment
  const deleteItem: MenuAction = {
    key: 'channel-delete',
    label: label('delete'),
    destructive: true,
    disabled: busy,
    onPress: () => choose({ intent: 'delete', commentId: id, thanks: thanksCoins !== null }),
  }
  const blockItem: MenuAction = {
    key: 'channel-block',
    label: label('block'),
    destructive: true,
    disabled: busy,
    onPress: () => choose({ intent: 'block', commentId: id, channelId, userId: author.id }),
  }
  const isByChannel = creatorId !== null
  const canBlockAuthor = state === 'PUBLIC' && !isOwn && !isByChannel && !author.deleted
  const menu = (
    <ActionMenu
      testID="comment-menu"
      label={message(locale, 'commentCard.actions')}
      // The confirmation opens after the menu has closed.
      afterDismissKeys={['channel-delete', 'channel-block']}
      items={[...items, deleteItem, ...(canBlockAuthor ? [blockItem] : [])]}
    />
  )
  return (
    <>
      {children ? children(menu) : menu}
      {/* The confirmation dialog. */}
      {panel(doneIntent => {
        if (doneIntent === 'delete') onDeleted()
      })}
    </>
  )
}
