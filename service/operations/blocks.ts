import { comments } from '../content/comments'
import { sampleId } from '../content/sampleId'
import { notFound } from '../http/refusal'
import { perAccount } from '../world/perAccount'
import { param, signedIn, type Handlers } from './handler'
import { pageOf } from './pageOf'

/** Everybody who has written a comment, by id. */
const people = new Map(
  comments
    .flatMap(({ author, replies }) => [author, ...replies.map(reply => reply.author)])
    .map(name => [sampleId('person', name), name]),
)

/** Those whose comments somebody does not want to see. */
const blocked = perAccount<Set<string>>(() => new Set())

export const blockHandlers: Handlers = {
  blockedUsers: call => {
    const items = [...blocked(signedIn(call))].toReversed().map(id => ({ id, name: people.get(id) ?? '' }))
    const offset = Number(call.query.offset ?? 0)
    return pageOf(items, { offset, limit: Number(call.query.limit ?? 20) })
  },
  setUserBlocked: call => {
    const ids = blocked(signedIn(call))
    const id = param(call, 'id')
    if (!people.has(id)) throw notFound('USER_NOT_FOUND')
    ids.delete(id)
    if (call.body.blocked) ids.add(id)
    return call.body
  },
}
