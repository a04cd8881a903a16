import type { ChannelAudience, CoinActivityTotals } from '@/contract/channelAnalytics'
import { HttpError } from '../http/httpError'
import { channelCard } from '../records/channels'
import { channelOfThread, commentFor, commentsOf, findComment, seriesOfThread } from '../records/comments'
import { textFor } from '../records/reader'
import { publicCatalog } from '../records/publicCatalog'
import { channelsOf, roleIn } from '../records/team'
import { pathParam, signedIn, type OperationCall, type Handlers } from './handler'
import { paginate } from './paginate'

const DAY_MS = 86_400_000

function requireTeamChannel(call: Pick<OperationCall<'channelAudience'>, 'account' | 'params' | 'world'>) {
  const channel = channelsOf(call, signedIn(call)).find(({ id }) => id === pathParam(call, 'id'))
  if (!channel) throw new HttpError(403, 'CHANNEL_FORBIDDEN', 'This channel is somebody else’s.')
  return { channel, role: roleIn(call.account, channel) }
}

const paidTotals = (coins: readonly number[]): CoinActivityTotals => ({
  PENDING: { count: 0, coins: '0' },
  PAID: { count: coins.length, coins: String(coins.reduce((sum, one) => sum + one, 0)) },
  REFUNDED: { count: 0, coins: '0' },
  DISPUTED: { count: 0, coins: '0' },
  FAILED: { count: 0, coins: '0' },
  REVIEW_REQUIRED: { count: 0, coins: '0' },
})

function audienceOf(call: OperationCall<'channelAudience'>): ChannelAudience {
  const { channel, role } = requireTeamChannel(call)
  const { workId = null } = call.query
  const days = Number(call.query.days ?? 30)
  const to = call.world.clock()
  const from = to - days * DAY_MS
  const works = publicCatalog(call.world).series.filter(({ channelId }) => channelId === channel.id)
  const selectedWorks = works.filter(({ id }) => !workId || id === workId)
  // `channelId` is set in comments that were written in a channel's name.
  const fanComments = commentsOf(call.world).filter(
    ({ thread, at, channelId }) =>
      at >= from &&
      channelId === null &&
      selectedWorks.some(({ id }) => id === seriesOfThread(call.world, thread)),
  )
  // Simulates rentals: with 300,000 views, each paid episode is rented once in 30 days.
  const rentals = selectedWorks.flatMap(({ views, episodes }) =>
    episodes
      .filter(({ price }) => price > 0)
      .flatMap(({ price }) => Array.from({ length: Math.round((views * days) / 9_000_000) }, () => price)),
  )
  return {
    channelId: channel.id,
    workId,
    days,
    from: new Date(from).toISOString(),
    to: new Date(to).toISOString(),
    timezone: 'UTC',
    dataMode: 'TEST',
    followers: channelCard(call, channel).followerCount,
    /** Simulates that one in 100 views leads to a save. */
    savedWorks: selectedWorks.reduce((sum, { views }) => sum + Math.round(views / 100), 0),
    fanComments: fanComments.length,
    accessPurchases: rentals.length,
    pageVisits: null,
    completedViews: null,
    financial:
      role === 'OWNER'
        ? {
            access: paidTotals(rentals),
            thanks: paidTotals(fanComments.flatMap(({ thanks }) => thanks ?? [])),
          }
        : null,
    settlement: 'DEFERRED',
    works: works.map(({ id, title }) => ({ id, title: textFor(call, title) })),
  }
}

export const channelCommunityHandlers: Handlers = {
  channelAudience: audienceOf,
  channelComments: call => {
    const { channel, role } = requireTeamChannel(call)
    const { visibility = 'PUBLIC', response, offset, limit, revealIds = '' } = call.query
    if (visibility === 'HIDDEN' && role !== 'OWNER') {
      throw new HttpError(403, 'CHANNEL_FORBIDDEN', 'Only the owner sees hidden comments.')
    }
    const comments = commentsOf(call.world).filter(
      ({ thread }) => channelOfThread(call.world, thread) === channel.id,
    )
    const answeredIds = new Set(comments.flatMap(({ channelId, parentId }) => (channelId ? parentId : [])))
    const matchingComments = comments.filter(
      ({ id, state, parentId, channelId }) =>
        state === visibility &&
        (response !== 'UNANSWERED' || (!parentId && !channelId && !answeredIds.has(id))),
    )
    const page = paginate(
      matchingComments.sort((a, b) => b.at - a.at),
      { offset: Number(offset ?? 0), limit: Number(limit ?? 20) },
    )
    const revealedIds = typeof revealIds === 'string' ? revealIds.split(',') : revealIds
    return { ...page, items: page.items.map(comment => commentFor(call, comment, revealedIds)) }
  },
  moderateComment: call => {
    const comment = findComment(call.world, pathParam(call, 'id'))
    const { hidden, scope } = call.body
    const role = roleIn(signedIn(call), { id: channelOfThread(call.world, comment.thread) ?? '' })
    if (role !== 'OWNER' || scope !== 'CHANNEL') {
      throw new HttpError(403, 'COMMENT_FORBIDDEN', 'Only the owner of the channel can do this.')
    }
    comment.state = hidden ? 'HIDDEN' : 'PUBLIC'
    return { id: comment.id, scope, hidden }
  },
}
