import { randomUUID } from 'node:crypto'
import type { ThanksReceipt } from '@/contract/thanks'
import { sampleId } from '../content/sampleId'
import { notFound, HttpError } from '../http/httpError'
import { channelsIn, channelText } from '../records/storedChannels'
import { addComment, requireThread, type NewComment } from '../records/comments'
import { findEpisode } from '../records/episodes'
import { spendCoins } from '../records/wallet'
import { textFor, type Reader } from '../records/reader'
import type { Account, World } from '../world/createWorld'
import { runOnce } from '../world/runOnce'
import { perWorld } from '../world/perWorld'
import { pathParam, signedIn, type Handlers } from './handler'
import { isTest } from './payments'

const policy = {
  id: sampleId('policy', 'thanks'),
  environmentId: 'local',
  dataMode: 'TEST' as const,
  version: 1,
  createdAt: new Date(0).toISOString(),
  enabled: true,
  amounts: [100, 200, 500, 1000, 5000],
  minimumCoins: 100,
  maximumCoins: 100_000,
}

/** Delay until the message of a Thanks appears among the comments. */
const PUBLISHED_AFTER_MS = 4000

interface Thanks {
  account: Account
  receipt: ThanksReceipt
  message: NewComment
  at: number
}

/** The Thanks of all accounts, newest first. */
const allThanks = perWorld<Thanks[]>(() => [])

/**
 * Publishes the messages whose delay is over. There is no timer, so this runs before comments and receipts
 * are read.
 */
export function publishThanks(world: World) {
  for (const { account, receipt, message, at } of allThanks(world)) {
    if (receipt.messageStatus !== 'PENDING' || world.clock() - at < PUBLISHED_AFTER_MS) continue
    const { id } = addComment(world, account, message)
    Object.assign(receipt, { messageStatus: 'PUBLISHED', commentId: id })
  }
}

export function thanksReceiptsOf({ world }: Reader, account: Account): ThanksReceipt[] {
  publishThanks(world)
  return allThanks(world)
    .filter(thanks => thanks.account === account)
    .map(({ receipt }) => receipt)
}

function requireReceipt(call: Reader, id: string): ThanksReceipt {
  const receipt = thanksReceiptsOf(call, signedIn(call)).find(one => one.id === id)
  if (!receipt) throw notFound('THANKS_NOT_FOUND')
  return receipt
}

export const thanksHandlers: Handlers = {
  thanksPolicy: () => policy,
  createThanks: call => {
    const account = signedIn(call)
    const { episodeId, policyId, coins, body, spoiler = false, anchor = null } = call.body
    return runOnce(account, call.body, () => {
      if (policyId !== policy.id)
        throw new HttpError(409, 'THANKS_POLICY_CHANGED', 'The amounts have changed.')
      if (coins < policy.minimumCoins || coins > policy.maximumCoins) {
        throw new HttpError(400, 'THANKS_AMOUNT_INVALID', 'This amount cannot be sent.')
      }
      const thread = requireThread(call.world, 'EPISODE', episodeId)
      const { episode, work } = findEpisode(call.world, episodeId)
      const now = call.world.clock()
      spendCoins(account, 'THANKS', coins, now)
      const channel = channelsIn(call.world).find(({ id }) => id === work.channelId)
      const receipt: ThanksReceipt = {
        id: randomUUID(),
        creatorId: work.channelId,
        workId: work.id,
        episodeId,
        creatorName: channel ? channelText(call, channel, 'name') : '',
        workTitle: textFor(call, work.title),
        episodeTitle: textFor(call, episode.title),
        coins,
        status: 'PAID',
        messageStatus: 'PENDING',
        commentId: null,
        messageError: null,
        createdAt: new Date(now).toISOString(),
        isTest: isTest(call),
      }
      const message = { thread, body, spoiler, parentId: null, channelId: null, anchor, thanks: coins }
      allThanks(call.world).unshift({ account, receipt, message, at: now })
      return receipt
    })
  },
  thanksHistory: call => thanksReceiptsOf(call, signedIn(call)),
  thanksReceipt: call => requireReceipt(call, pathParam(call, 'id')),
  retryThanksMessage: call => requireReceipt(call, pathParam(call, 'id')),
}
