import { requireThread, type Thread } from '../records/comments'
import { perWorld } from '../world/perWorld'
import { pathParam, signedIn, type OperationCall, type Handlers } from './handler'

/** Ids of the accounts that like a video, by the id of the episode or short. */
const likes = perWorld(() => new Map<string, Set<string>>())

type Reader = Pick<OperationCall<'clipReaction'>, 'account' | 'world'>

function likersOf({ world }: Reader, { kind, id }: Thread): Set<string> {
  requireThread(world, kind, id)
  const likers = likes(world).get(id) ?? new Set()
  likes(world).set(id, likers)
  return likers
}

function reaction(call: Reader, thread: Thread) {
  const likers = likersOf(call, thread)
  return { liked: call.account !== null && likers.has(call.account.id), likeCount: likers.size }
}

function setLiked(call: Reader, thread: Thread, liked: boolean) {
  const { id } = signedIn(call)
  const likers = likersOf(call, thread)
  if (liked) likers.add(id)
  else likers.delete(id)
  return reaction(call, thread)
}

export const reactionHandlers: Handlers = {
  episodeReaction: call => reaction(call, { kind: 'EPISODE', id: pathParam(call, 'id') }),
  setEpisodeLiked: call => setLiked(call, { kind: 'EPISODE', id: pathParam(call, 'id') }, call.body.liked),
  clipReaction: call => reaction(call, { kind: 'CLIP', id: pathParam(call, 'id') }),
  setClipLiked: call => setLiked(call, { kind: 'CLIP', id: pathParam(call, 'id') }, call.body.liked),
}
