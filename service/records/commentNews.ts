import type { NotificationReply, NotificationWorkComment } from '@/contract/library'
import type { Account } from '../world/createWorld'
import { blockedBy } from './blocked'
import { commentFor, commentsOf, placeOf, type StoredComment } from './comments'
import { mediaUrl, textFor, type Reader } from './reader'
import { channelsOf } from './team'

const EXCERPT_LENGTH = 80
const MOST = 20

/** What others have written lately under episodes, as it may be quoted to the reader. */
function writtenByOthers(reader: Reader, account: Account, wanted: (comment: StoredComment) => boolean) {
  const blocked = blockedBy(account)
  return commentsOf(reader.world)
    .filter(one => one.state === 'PUBLIC' && one.author.id !== account.id && !blocked.has(one.author.id))
    .filter(wanted)
    .sort((a, b) => b.at - a.at)
    .slice(0, MOST)
    .flatMap(comment => {
      const place = placeOf(reader.world, comment.thread)
      if (place?.kind !== 'EPISODE' || !('number' in place.item)) return []
      const { author, channel, body, createdAt } = commentFor(reader, comment)
      return {
        episode: place.item,
        author: channel?.name ?? author.name,
        fromCreator: channel !== null,
        told: {
          id: comment.id,
          excerpt: (body ?? '').slice(0, EXCERPT_LENGTH),
          workTitle: textFor(reader, place.work.title),
          episodeId: place.item.id,
          episodeNumber: place.item.number,
          createdAt,
        },
      }
    })
}

export function repliesTo(reader: Reader, account: Account): NotificationReply[] {
  const own = new Set(commentsOf(reader.world).flatMap(one => (one.author.id === account.id ? one.id : [])))
  return writtenByOthers(reader, account, ({ parentId }) => parentId !== null && own.has(parentId)).map(
    ({ told, author, fromCreator }) => ({ ...told, author, fromCreator }),
  )
}

/** What viewers say about the series of the person's own channels. */
export function commentsOnWorksOf(reader: Reader, account: Account): NotificationWorkComment[] {
  const channels = new Set(channelsOf(reader, account).map(({ id }) => id))
  const isAbout = ({ thread, parentId }: StoredComment) => {
    const place = placeOf(reader.world, thread)
    return parentId === null && place?.kind === 'EPISODE' && channels.has(place.work.channelId)
  }
  return writtenByOthers(reader, account, isAbout).map(({ told, episode }) => ({
    ...told,
    specialKind: null,
    episodeTitle: textFor(reader, episode.title),
    thumbnailUrl: mediaUrl(episode.thumbnail),
  }))
}
