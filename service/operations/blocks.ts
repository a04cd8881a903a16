import { notFound } from '../http/httpError'
import { blockedUsers } from '../records/blockedUsers'
import { commentsOf } from '../records/comments'
import type { World } from '../world/createWorld'
import { pathParam, signedIn, type Handlers } from './handler'
import { paginate } from './paginate'

/** Returns the name of a person who has commented. Only such people can be blocked. */
const authorNameOf = (world: World, id: string) =>
  commentsOf(world).find(({ author }) => author.id === id)?.author.name

export const blockHandlers: Handlers = {
  blockedUsers: call => {
    const ids = [...blockedUsers(signedIn(call))].toReversed()
    const items = ids.map(id => ({ id, name: authorNameOf(call.world, id) ?? '' }))
    const offset = Number(call.query.offset ?? 0)
    return paginate(items, { offset, limit: Number(call.query.limit ?? 20) })
  },
  setUserBlocked: call => {
    const ids = blockedUsers(signedIn(call))
    const id = pathParam(call, 'id')
    if (authorNameOf(call.world, id) === undefined) throw notFound('USER_NOT_FOUND')
    // Deleted in both cases, so that a person who is blocked again becomes the newest.
    ids.delete(id)
    if (call.body.blocked) ids.add(id)
    return call.body
  },
}
