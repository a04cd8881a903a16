import type {
  NotificationReply,
  NotificationSpecialReply,
  NotificationWorkComment,
} from '@/contract/notifications'
import type { Account } from '../world/createWorld'
import { blockedBy } from './blocked'
import { commentFor, commentsOf, placeOf, type StoredComment } from './comments'
import { mediaUrl, textFor, type Reader } from './reader'
import { channelsOf } from './team'

const EXCERPT_LENGTH = 80
const MOST = 20

/** Returns recent comments that others wrote under episodes and specials, shortened for notifications. */
function writtenByOthers(reader: Reader, account: Account, wanted: (comment: StoredComment) => boolean) {
  const blocked = blockedBy(account)
  return commentsOf(reader.world)
    .filter(one => one.state === 'PUBLIC' && one.author.id !== account.id && !blocked.has(one.author.id))
    .filter(wanted)
    .sort((a, b) => b.at - a.at)
    .slice(0, MOST)
    .flatMap(comment => {
      const place = placeOf(reader.world, comment.thread)
      if (place?.kind !== 'EPISODE') return []
      const { author, channel, body, createdAt } = commentFor(reader, comment)
      return {
        item: place.item,
        from: { author: channel?.name ?? author.name, fromCreator: channel !== null },
        told: {
          id: comment.id,
          excerpt: (body ?? '').slice(0, EXCERPT_LENGTH),
          workTitle: textFor(reader, place.work.title),
          episodeId: place.item.id,
          createdAt,
        },
      }
    })
}

/**
 * Returns replies to the account's comments under episodes and specials, but not under trailers (episode 0).
 */
export function repliesTo(reader: Reader, account: Account) {
  const own = new Set(commentsOf(reader.world).flatMap(one => (one.author.id === account.id ? one.id : [])))
  const replies: NotificationReply[] = []
  const specialReplies: NotificationSpecialReply[] = []
  const isAnswer = ({ parentId }: StoredComment) => parentId !== null && own.has(parentId)
  for (const { told, from, item } of writtenByOthers(reader, account, isAnswer)) {
    if ('kind' in item) {
      const episodeTitle = textFor(reader, item.title)
      specialReplies.push({ ...told, ...from, specialKind: item.kind, episodeTitle })
    } else if (item.number > 0) replies.push({ ...told, ...from, episodeNumber: item.number })
  }
  return { replies, specialReplies }
}

/** Returns new comments, but no replies, on the series of the account's channels. */
export function commentsOnWorksOf(reader: Reader, account: Account): NotificationWorkComment[] {
  const channels = new Set(channelsOf(reader, account).map(({ id }) => id))
  const isAbout = ({ thread, parentId }: StoredComment) => {
    const place = placeOf(reader.world, thread)
    return parentId === null && place?.kind === 'EPISODE' && channels.has(place.work.channelId)
  }
  return writtenByOthers(reader, account, isAbout).map(({ told, item }) => ({
    ...told,
    episodeNumber: 'kind' in item ? null : item.number,
    specialKind: 'kind' in item ? item.kind : null,
    episodeTitle: textFor(reader, item.title),
    thumbnailUrl: mediaUrl(item.thumbnail),
  }))
}
