import { randomUUID } from 'node:crypto'
import type { CommunityComment } from '@/contract/comments'
import { posts } from '../content/catalog'
import { comments as samples } from '../content/comments'
import { sampleId } from '../content/sampleId'
import type { SampleComment } from '../content/types'
import { notFound } from '../http/httpError'
import type { Account, World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'
import { accessTo, mayWatch } from './access'
import { channelsIn, channelText } from './storedChannels'
import { mediaVersionOf } from './progress'
import { pictureUrl, type Reader } from './reader'
import { publicCatalog } from './publicCatalog'
import { roleIn } from './team'
import { translationOf, type Translatable } from './translations'

type Language = SampleComment['language']

/** The video or post under which a comment was written. */
export interface Thread {
  kind: 'EPISODE' | 'CLIP' | 'POST'
  id: string
}

export interface StoredComment extends Translatable {
  id: string
  thread: Thread
  parentId: string | null
  author: { id: string; name: string }
  /** Id of the channel in whose name the comment was written, or null. */
  channelId: string | null
  at: number
  version: number
  state: CommunityComment['state']
  spoiler: boolean
  /** The likes that a sample comment starts with. Likes by accounts are in `likedBy`. */
  likes: number
  likedBy: Set<string>
  heart: boolean
  thanks: number | null
  anchor: { mediaVersionId: string; offsetSeconds: number } | null
  reports: Set<string>
}

const MINUTE_MS = 60_000

/** Returns a thread's video and the series it belongs to, or undefined for a post. */
export function videoOfThread(world: World, { id }: Omit<Thread, 'kind'>) {
  const { series, shorts, trailers } = publicCatalog(world)
  for (const work of series) {
    const item = [...work.episodes, ...work.specials].find(one => one.id === id)
    if (item) return { kind: 'EPISODE' as const, item, work }
  }
  const short = [...shorts, ...trailers].find(one => one.id === id)
  return short && { kind: 'CLIP' as const, item: short, work: series.find(one => one.id === short.seriesId) }
}

/** Returns the id of the channel that published a thread's video or post. */
export const channelOfThread = (world: World, { kind, id }: Thread): string | null =>
  (kind === 'POST'
    ? posts.find(post => post.id === id)?.channelId
    : videoOfThread(world, { id })?.work?.channelId) ?? null

/** Returns the id of the series to which a thread's video or post belongs. */
export const seriesOfThread = (world: World, { kind, id }: Thread): string | null =>
  (kind === 'POST' ? posts.find(post => post.id === id)?.seriesId : videoOfThread(world, { id })?.work?.id) ??
  null

function storedSamples(world: World): StoredComment[] {
  return samples.flatMap(({ on: itemId, at: sceneSecond, replies, ...topComment }) => {
    const video = videoOfThread(world, { id: itemId })
    const thread: Thread = { kind: video?.kind ?? 'POST', id: itemId }
    const toStored = (
      comment: Omit<SampleComment, 'on' | 'at' | 'replies'>,
      { parentId, anchor }: Pick<StoredComment, 'parentId' | 'anchor'>,
    ) => ({
      id: comment.id,
      thread,
      parentId,
      author: { id: sampleId('person', comment.author), name: comment.author },
      channelId: comment.byChannel ? channelOfThread(world, thread) : null,
      body: comment.text,
      language: comment.language,
      at: world.startedAt - comment.minutesAgo * MINUTE_MS,
      version: 1,
      state: 'PUBLIC' as const,
      spoiler: comment.spoiler === true,
      likes: comment.likes,
      likedBy: new Set<string>(),
      heart: comment.heart === true,
      thanks: comment.thanks ?? null,
      anchor,
      reports: new Set<string>(),
      translatedTo: new Set<string>(),
    })
    const anchor =
      sceneSecond === null || !video
        ? null
        : { mediaVersionId: mediaVersionOf(video.item), offsetSeconds: sceneSecond }
    return [
      toStored(topComment, { parentId: null, anchor }),
      ...replies.map(reply => toStored(reply, { parentId: topComment.id, anchor: null })),
    ]
  })
}

export const commentsOf = perWorld(storedSamples)

export function findComment(world: World, id: string): StoredComment {
  const comment = commentsOf(world).find(one => one.id === id)
  if (!comment || comment.state === 'DELETED') throw notFound('COMMENT_NOT_FOUND')
  return comment
}

/** Returns the thread, or throws if its video or post does not exist. */
export function requireThread(world: World, kind: Thread['kind'], id: string): Thread {
  const exists =
    kind === 'POST' ? posts.some(post => post.id === id) : videoOfThread(world, { id })?.kind === kind
  if (!exists) throw notFound('THREAD_NOT_FOUND')
  return { kind, id }
}

export interface NewComment {
  thread: Thread
  body: string
  spoiler: boolean
  parentId: string | null
  /** Id of the channel in whose name the comment is written, or null. */
  channelId: string | null
  anchor: StoredComment['anchor']
  thanks: number | null
}

const LANGUAGE_LETTERS: readonly (readonly [Language, RegExp])[] = [
  ['ko', /[가-힣]/],
  ['ja', /[ぁ-んァ-ン]/],
  ['zh', /\p{Script=Han}/u],
]

export function addComment(world: World, author: Account, comment: NewComment): StoredComment {
  const newComment: StoredComment = {
    ...comment,
    id: randomUUID(),
    author: { id: author.id, name: author.name },
    language: LANGUAGE_LETTERS.find(([, letters]) => letters.test(comment.body))?.[0] ?? 'en',
    at: world.clock(),
    version: 1,
    state: 'PUBLIC',
    likes: 0,
    likedBy: new Set(),
    heart: false,
    reports: new Set(),
    translatedTo: new Set(),
  }
  commentsOf(world).push(newComment)
  return newComment
}

export const likesOf = ({ likes, likedBy }: StoredComment) => likes + likedBy.size

/** True when the reader may watch the scene that the comment refers to. */
export function canOpenScene(reader: Reader, { thread }: StoredComment): boolean {
  const video = videoOfThread(reader.world, thread)
  return video?.kind === 'EPISODE' ? mayWatch(reader, video.item) : video !== undefined
}

/** Only the channel's team may comment on an episode that the reader would have to rent first. */
export function mayComment(reader: Reader, thread: Thread): boolean {
  const video = videoOfThread(reader.world, thread)
  if (video?.kind !== 'EPISODE') return true
  const isOnTeam = roleIn(reader.account, { id: video.work.channelId }) !== null
  return isOnTeam || !accessTo(reader, video.item).purchaseAllowed
}

/**
 * Returns a comment as the reader sees it. `revealed` contains the ids of spoilers that they chose to read.
 */
export function commentFor(
  reader: Reader,
  comment: StoredComment,
  revealed: readonly string[] = [],
): CommunityComment {
  const { account, world } = reader
  const { id, thread, author, channelId, likedBy, reports, state, anchor } = comment
  const isOwn = author.id === account?.id
  const channel = channelsIn(world).find(one => one.id === channelId)
  const isOnTeam = roleIn(account, { id: channelOfThread(world, thread) ?? '' }) !== null
  const spoilerHidden = comment.spoiler && !isOwn && !isOnTeam && !revealed.includes(id)
  const isReadable = state === 'PUBLIC' && !spoilerHidden
  const offersTranslation = isReadable && !isOwn
  const authorAccount = world.account(author.id)
  const replies = commentsOf(world).filter(one => one.parentId === id && one.state === 'PUBLIC')
  return {
    id,
    episodeId: thread.kind === 'EPISODE' ? thread.id : null,
    videoId: thread.kind === 'CLIP' ? thread.id : null,
    ...(thread.kind === 'POST' && { postId: thread.id }),
    parentId: comment.parentId,
    creatorId: channelId,
    author: {
      id: author.id,
      name: authorAccount?.name ?? author.name,
      imageUrl: pictureUrl(authorAccount?.picture ?? null),
    },
    channel: channel
      ? { name: channelText(reader, channel, 'name'), imageUrl: pictureUrl(channel.image) }
      : null,
    body: isReadable ? comment.body : null,
    state,
    spoiler: comment.spoiler,
    spoilerHidden: spoilerHidden && state === 'PUBLIC',
    version: comment.version,
    createdAt: new Date(comment.at).toISOString(),
    updatedAt: new Date(comment.at).toISOString(),
    liked: account !== null && likedBy.has(account.id),
    likeCount: likesOf(comment),
    replyCount: replies.length,
    creatorHeart: comment.heart,
    isOwn,
    myReport: account && reports.has(account.id) ? { status: 'OPEN' } : null,
    thanksCoins: comment.thanks,
    anchor: isReadable && anchor ? { ...anchor, available: canOpenScene(reader, comment) } : null,
    bodyLanguage: comment.language,
    ...translationOf(reader, comment, offersTranslation),
  }
}
