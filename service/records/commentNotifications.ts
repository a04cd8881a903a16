import type {
  NotificationReply,
  NotificationSpecialReply,
  NotificationWorkComment,
} from '@/contract/notifications'
import type { Account } from '../world/createWorld'
import { blockedUsers } from './blockedUsers'
import { commentFor, commentsOf, videoOfThread, type StoredComment } from './comments'
import { mediaUrl, textFor, type Reader } from './reader'
import { channelsOf } from './team'

const EXCERPT_LENGTH = 80
const MAX_COMMENTS = 20

/**
 * Returns the comments that others wrote under episodes and specials, newest first and shortened for
 * notifications.
 */
function writtenByOthers(reader: Reader, account: Account, isIncluded: (comment: StoredComment) => boolean) {
  const blocked = blockedUsers(account)
  return commentsOf(reader.world)
    .filter(one => one.state === 'PUBLIC' && one.author.id !== account.id && !blocked.has(one.author.id))
    .filter(isIncluded)
    .sort((a, b) => b.at - a.at)
    .flatMap(comment => {
      const video = videoOfThread(reader.world, comment.thread)
      // Specials are of this kind, too.
      if (video?.kind !== 'EPISODE') return []
      const { author, channel, body, createdAt } = commentFor(reader, comment)
      return {
        item: video.item,
        from: { author: channel?.name ?? author.name, fromCreator: channel !== null },
        notification: {
          id: comment.id,
          excerpt: (body ?? '').slice(0, EXCERPT_LENGTH),
          workTitle: textFor(reader, video.work.title),
          episodeId: video.item.id,
          createdAt,
        },
      }
    })
}

/**
 * Returns replies to the account's comments under episodes and specials, but not under trailers (episode 0).
 */
export function repliesTo(reader: Reader, account: Account) {
  const ownIds = new Set(
    commentsOf(reader.world).flatMap(one => (one.author.id === account.id ? one.id : [])),
  )
  const replies: NotificationReply[] = []
  const specialReplies: NotificationSpecialReply[] = []
  const isReplyToOwn = ({ parentId }: StoredComment) => parentId !== null && ownIds.has(parentId)
  for (const { notification, from, item } of writtenByOthers(reader, account, isReplyToOwn)) {
    const isSpecial = 'kind' in item
    if (isSpecial) {
      const episodeTitle = textFor(reader, item.title)
      specialReplies.push({ ...notification, ...from, specialKind: item.kind, episodeTitle })
    } else if (item.number > 0) replies.push({ ...notification, ...from, episodeNumber: item.number })
  }
  return {
    replies: replies.slice(0, MAX_COMMENTS),
    specialReplies: specialReplies.slice(0, MAX_COMMENTS),
  }
}

/** Returns new comments, but no replies, on the series of the account's channels. */
export function commentsOnWorksOf(reader: Reader, account: Account): NotificationWorkComment[] {
  const channelIds = new Set(channelsOf(reader, account).map(({ id }) => id))
  const isOnOwnWork = ({ thread, parentId }: StoredComment) => {
    const video = videoOfThread(reader.world, thread)
    return parentId === null && video?.kind === 'EPISODE' && channelIds.has(video.work.channelId)
  }
  const comments = writtenByOthers(reader, account, isOnOwnWork).slice(0, MAX_COMMENTS)
  return comments.map(({ notification, item }) => {
    const isSpecial = 'kind' in item
    return {
      ...notification,
      episodeNumber: isSpecial ? null : item.number,
      specialKind: isSpecial ? item.kind : null,
      episodeTitle: textFor(reader, item.title),
      thumbnailUrl: mediaUrl(item.thumbnail),
    }
  })
}
