import type { CommentTranslationResult } from '@/contract/comments'
import { isUiLocale, type UiLocale } from '@/copy/locales'
import { HttpError } from '../http/httpError'
import { blockedInChannel } from '../records/channelBlocks'
import { channelOfThread, commentsOf, findComment } from '../records/comments'
import type { Reader } from '../records/reader'
import { roleIn } from '../records/team'
import { needsTranslation, translate, commentTranslationSettings } from '../records/translations'
import { pathParam, signedIn, type Handlers } from './handler'
import { paginate } from './paginate'

function requireChannelOwner(reader: Reader, channelId: string | null): string {
  if (!channelId || roleIn(signedIn(reader), { id: channelId }) !== 'OWNER') {
    throw new HttpError(403, 'COMMENT_FORBIDDEN', 'Only the owner of the channel can do this.')
  }
  return channelId
}

type CommentVersions = readonly { id: string; version: number }[]

/**
 * Returns the state of each comment's translation. With `begin`, starts the translations that are missing.
 */
function translationResults(
  reader: Reader,
  items: CommentVersions,
  locale: UiLocale,
  { begin }: { begin: boolean },
): CommentTranslationResult {
  return {
    items: items.map(({ id, version }) => {
      const comment = commentsOf(reader.world).find(one => one.id === id)
      if (!comment) return { id, state: 'NOT_VISIBLE' }
      if (comment.version !== version) return { id, state: 'STALE' }
      if (!needsTranslation(comment, locale)) return { id, state: 'NOT_TARGET' }
      const translation = translate(comment, locale)
      if (!translation) return { id, state: 'UNAVAILABLE' }
      // A translation that this request starts is pending. It is ready when the app asks again.
      const isReady = comment.translatedTo.has(locale)
      if (begin) comment.translatedTo.add(locale)
      return isReady ? { id, state: 'READY', translation } : { id, state: begin ? 'PENDING' : 'NONE' }
    }),
  }
}

/** Parses "<id>:<version>,<id>:<version>". */
const parseCommentVersions = (items: string): CommentVersions =>
  items.split(',').map(item => {
    const [id = '', version] = item.split(':')
    return { id, version: Number(version) }
  })

export const commentModerationHandlers: Handlers = {
  deleteChannelComment: call => {
    const comment = findComment(call.world, pathParam(call, 'id'))
    requireChannelOwner(call, channelOfThread(call.world, comment.thread))
    comment.state = 'DELETED'
    return { id: comment.id, state: 'DELETED' }
  },
  blockChannelCommentAuthor: call => {
    const { author, thread } = findComment(call.world, pathParam(call, 'id'))
    const channelId = requireChannelOwner(call, channelOfThread(call.world, thread))
    blockedInChannel(call.world, channelId).set(author.id, author.name)
    return { blocked: true }
  },
  channelCommentBlocks: call => {
    const channelId = requireChannelOwner(call, pathParam(call, 'id'))
    const items = [...blockedInChannel(call.world, channelId)].map(([id, name]) => ({ id, name }))
    return paginate(items, { offset: Number(call.query.offset ?? 0), limit: Number(call.query.limit ?? 20) })
  },
  unblockChannelCommentAuthor: call => {
    const channelId = requireChannelOwner(call, pathParam(call, 'id'))
    blockedInChannel(call.world, channelId).delete(pathParam(call, 'userId'))
    return { blocked: false }
  },

  commentTranslationDemand: call =>
    translationResults(call, call.body.items, call.body.language, { begin: true }),
  commentTranslationStatus: call => {
    const { items, language } = call.query
    if (!isUiLocale(language))
      throw new HttpError(400, 'INPUT_INVALID', 'The language is missing or unknown.')
    const versions = items === undefined ? [] : parseCommentVersions(items)
    return translationResults(call, versions, language, { begin: false })
  },
  commentTranslationPreference: call => ({ available: true, ...commentTranslationSettings(signedIn(call)) }),
  setCommentTranslationPreference: call => {
    Object.assign(commentTranslationSettings(signedIn(call)), call.body)
    return { available: true, ...call.body }
  },
}
