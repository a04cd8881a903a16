import type { CommentPage } from '@/contract/comments'
import type { CreateCommentInput } from '@/contract/communityInputs'
import { HttpError } from '../http/httpError'
import { blockedUsers } from '../records/blockedUsers'
import { blockedInChannel } from '../records/channelBlocks'
import {
  addComment,
  channelOfThread,
  commentFor,
  commentsOf,
  findComment,
  likesOf,
  mayComment,
  canOpenScene,
  seriesOfThread,
  requireThread,
  type StoredComment,
  type Thread,
} from '../records/comments'
import type { Reader } from '../records/reader'
import { roleIn } from '../records/team'
import { commentTranslationSettings } from '../records/translations'
import type { Account } from '../world/createWorld'
import { runOnce } from '../world/runOnce'
import { pathParam, signedIn, type Handlers } from './handler'
import { paginate } from './paginate'
import { publishThanks } from './thanks'

interface ListQuery {
  sort?: 'TOP' | 'NEWEST'
  limit?: number | string
  offset?: number | string
  parentId?: string | null
  revealIds?: string | string[]
}

const idsOf = (ids: ListQuery['revealIds']) => (typeof ids === 'string' ? ids.split(',') : (ids ?? []))

/** Returns the account if it may write comments, which requires a confirmed e-mail address. */
function requireWriter(call: Reader): Account {
  const account = signedIn(call)
  if (!account.emailVerified)
    throw new HttpError(403, 'EMAIL_NOT_VERIFIED', 'Please verify your email first.')
  return account
}

/**
 * Throws unless the account owns or edits the channel. Only owners and editors may comment and give hearts in
 * the channel's name.
 */
function checkChannelRole(account: Account, channelId: string | null) {
  const role = roleIn(account, { id: channelId ?? '' })
  if (role === 'OWNER' || role === 'EDITOR') return
  throw new HttpError(403, 'COMMENT_FORBIDDEN', 'Only the channel does this.')
}

function requireOwnComment(call: Reader, id: string): StoredComment {
  const comment = findComment(call.world, id)
  if (comment.author.id !== requireWriter(call).id) {
    throw new HttpError(403, 'COMMENT_FORBIDDEN', 'This comment is somebody else’s.')
  }
  return comment
}

/**
 * Returns the comments that the reader may see. Leaves out comments by people whom the reader has blocked,
 * and deleted or hidden comments without replies.
 */
function visibleComments(reader: Reader, comments: StoredComment[]): StoredComment[] {
  const blockedIds = reader.account ? blockedUsers(reader.account) : new Set()
  const replies = commentsOf(reader.world).filter(({ state }) => state === 'PUBLIC')
  const answeredIds = new Set(replies.map(({ parentId }) => parentId))
  return comments.filter(
    ({ id, author, state }) => !blockedIds.has(author.id) && (state === 'PUBLIC' || answeredIds.has(id)),
  )
}

function commentPage(reader: Reader, comments: StoredComment[], query: ListQuery): CommentPage {
  const newestFirst = visibleComments(reader, comments).sort((a, b) => b.at - a.at)
  const sorted = query.sort === 'TOP' ? newestFirst.toSorted((a, b) => likesOf(b) - likesOf(a)) : newestFirst
  const page = paginate(sorted, { offset: Number(query.offset ?? 0), limit: Number(query.limit ?? 20) })
  const revealedIds = idsOf(query.revealIds)
  return {
    ...page,
    items: page.items.map(comment => commentFor(reader, comment, revealedIds)),
    translationSettings: {
      available: true,
      enabled: reader.account ? commentTranslationSettings(reader.account).enabled : null,
    },
  }
}

const threadPage = (reader: Reader, { kind, id }: Thread, query: ListQuery): CommentPage => {
  // There is no timer, so the messages of Thanks are published when comments are read.
  publishThanks(reader.world)
  const thread = requireThread(reader.world, kind, id)
  const parentId = query.parentId ?? null
  const comments = commentsOf(reader.world).filter(
    comment => comment.thread.id === thread.id && comment.parentId === parentId,
  )
  return {
    ...commentPage(reader, comments, query),
    writeAccess: mayComment(reader, thread) ? 'ALLOWED' : 'PURCHASE_REQUIRED',
  }
}

function writeComment(reader: Reader, { kind, id }: Thread, input: CreateCommentInput) {
  const account = requireWriter(reader)
  const thread = requireThread(reader.world, kind, id)
  const channelId = channelOfThread(reader.world, thread)
  if (channelId && blockedInChannel(reader.world, channelId).has(account.id)) {
    throw new HttpError(403, 'CHANNEL_COMMENT_BLOCKED', 'You cannot comment in this channel.')
  }
  if (!mayComment(reader, thread)) {
    throw new HttpError(403, 'COMMENT_FORBIDDEN', 'Only those who bought this episode can comment.')
  }
  const { parentId = null, anchor = null, spoiler = false, asCreator = false, idempotencyKey } = input
  if (asCreator) checkChannelRole(account, channelId)
  const parent = parentId === null ? null : findComment(reader.world, parentId)
  const comment = runOnce(account, { idempotencyKey, thread, input }, () =>
    addComment(reader.world, account, {
      thread,
      body: input.body,
      spoiler,
      // Replies can't be nested, so a reply to a reply is stored under the same top-level comment.
      parentId: parent ? (parent.parentId ?? parent.id) : null,
      channelId: asCreator ? channelId : null,
      anchor,
      thanks: null,
    }),
  )
  return commentFor(reader, comment)
}

type WorkQuery = ListQuery & {
  episodeId?: string | null
  source?: 'POST' | null
  videoKind?: 'CLIP' | 'TRAILER' | 'SPECIAL' | null
}

const matchesSource = ({ thread }: StoredComment, { episodeId, source, videoKind }: WorkQuery) => {
  if (episodeId) return thread.id === episodeId
  if (source) return thread.kind === source
  return !videoKind || thread.kind === videoKind
}

/** Returns the episodes, videos and posts of the comments, each with its number of comments. */
function sourcesOf(comments: StoredComment[]) {
  const counts = new Map<string, { thread: Thread; count: number }>()
  for (const { thread } of comments) {
    const source = counts.get(thread.id) ?? { thread, count: 0 }
    counts.set(thread.id, { ...source, count: source.count + 1 })
  }
  return [...counts.values()].map(({ thread: { kind, id }, count }) => ({
    episodeId: kind === 'EPISODE' ? id : null,
    videoId: kind === 'CLIP' ? id : null,
    videoKind: kind === 'CLIP' ? ('CLIP' as const) : null,
    ...(kind === 'POST' && { postId: id }),
    count,
  }))
}

export const commentHandlers: Handlers = {
  episodeComments: call => threadPage(call, { kind: 'EPISODE', id: pathParam(call, 'id') }, call.query),
  clipComments: call => threadPage(call, { kind: 'CLIP', id: pathParam(call, 'id') }, call.query),
  postComments: call => threadPage(call, { kind: 'POST', id: pathParam(call, 'id') }, call.query),
  createComment: call => writeComment(call, { kind: 'EPISODE', id: pathParam(call, 'id') }, call.body),
  createClipComment: call => writeComment(call, { kind: 'CLIP', id: pathParam(call, 'id') }, call.body),
  createPostComment: call => writeComment(call, { kind: 'POST', id: pathParam(call, 'id') }, call.body),

  publicWorkComments: call => {
    publishThanks(call.world)
    const workId = pathParam(call, 'id')
    const workComments = commentsOf(call.world).filter(
      ({ thread, parentId }) => parentId === null && seriesOfThread(call.world, thread) === workId,
    )
    const matchingComments = workComments.filter(comment => matchesSource(comment, call.query))
    return {
      ...commentPage(call, matchingComments, call.query),
      sources: sourcesOf(visibleComments(call, workComments)),
    }
  },

  communityComment: call =>
    commentFor(call, findComment(call.world, pathParam(call, 'id')), idsOf(call.query.revealIds)),
  editComment: call => {
    const comment = requireOwnComment(call, pathParam(call, 'id'))
    const { body, spoiler, expectedVersion } = call.body
    if (comment.version !== expectedVersion) {
      throw new HttpError(409, 'COMMENT_CHANGED', 'This comment has changed meanwhile.')
    }
    Object.assign(comment, { body, spoiler, version: expectedVersion + 1, translatedTo: new Set() })
    return commentFor(call, comment)
  },
  deleteComment: call => {
    const comment = requireOwnComment(call, pathParam(call, 'id'))
    comment.state = 'DELETED'
    return { id: comment.id, state: 'DELETED' }
  },
  commentAnchor: call => {
    const comment = findComment(call.world, pathParam(call, 'id'))
    const { anchor, thread } = comment
    if (!anchor) throw new HttpError(409, 'COMMENT_ANCHOR_INVALID', 'This comment points at no scene.')
    if (!canOpenScene(call, comment)) {
      throw new HttpError(403, 'COMMENT_ANCHOR_FORBIDDEN', 'This video is not open to you.')
    }
    const isEpisode = thread.kind === 'EPISODE'
    return { ...anchor, episodeId: isEpisode ? thread.id : null, videoId: isEpisode ? null : thread.id }
  },

  setCommentLiked: call => {
    const comment = findComment(call.world, pathParam(call, 'id'))
    const { id } = requireWriter(call)
    if (call.body.liked) comment.likedBy.add(id)
    else comment.likedBy.delete(id)
    return { liked: call.body.liked, likeCount: likesOf(comment) }
  },
  setCreatorHeart: call => {
    const comment = findComment(call.world, pathParam(call, 'id'))
    checkChannelRole(requireWriter(call), channelOfThread(call.world, comment.thread))
    comment.heart = call.body.hearted
    return { creatorHeart: comment.heart }
  },
  reportComment: call => {
    const comment = findComment(call.world, pathParam(call, 'id'))
    comment.reports.add(requireWriter(call).id)
    return { id: comment.id, status: 'OPEN' }
  },
}
