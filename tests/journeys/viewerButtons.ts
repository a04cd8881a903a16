import { ask, askAs } from '@/client/ask'
import { createIdempotentSend, type IdempotentSend } from '@/client/createIdempotentSend'
import type { CoinTopUp } from '@/contract/commerce'
import type { SupportCase } from '@/contract/support'
import { cancelScheduledDeletion } from '@/features/account/deletion'
import { createSheetNavigation } from '@/features/auth/parts/verification/createSheetNavigation'
import { createVerification } from '@/features/auth/parts/verification/createVerification'
import { buyPost } from '@/features/channels/parts/post/buyPost'
import { commentRequests } from '@/features/comments/parts/card/commentRequests'
import {
  createCommentSender,
  EMPTY_COMMENT_DRAFT,
} from '@/features/comments/parts/composer/createCommentSender'
import { sendModerationAction } from '@/features/comments/parts/moderation/moderationRequests'
import { claimAttendance } from '@/features/engagement/parts/claimAttendance'
import { createFirstLoginReward } from '@/features/engagement/parts/createFirstLoginReward'
import { createPushSetup, PUSH_PREFERENCES_PATH } from '@/features/engagement/parts/createPushSetup'
import { purchaseOffer } from '@/features/rentals/purchaseOffer'
import {
  createSupportCaseOnce,
  sendReply,
  type SupportCaseText,
  type SupportReply,
} from '@/features/support/parts/supportRequests'
import { refundTestTopUp } from '@/features/wallet/parts/refundTestTopUp'
import { makeTestTopUp } from '@/features/wallet/parts/makeTestTopUp'
import { secureStore } from '@/platform/secureStore'
import { posts } from '../../service/content/catalog'
import { sampleId } from '../../service/content/sampleId'
import { addComment, type StoredComment } from '../../service/records/comments'
import { packs } from '../../service/records/topUps'
import type { World } from '../../service/world/createWorld'
import type { Button } from './buttonTest'
import { openThanksDialog, createThanksIntent } from './thanks'

const COMMENT_TEXT = 'So good'
const EPISODE = { kind: 'EPISODE', id: sampleId('episode', 'three-grandmothers-one-scooter', 1) } as const
const PACK = packs[0]?.id ?? ''

/** Adds two comments: one for the test to change, and one that already has the new text. */
function comments(world: World, viewerId: string): StoredComment[] {
  const author = world.account(viewerId)
  const rest = { spoiler: false, parentId: null, channelId: null, anchor: null, thanks: null }
  return ['So god', COMMENT_TEXT].flatMap(body =>
    author ? addComment(world, author, { thread: EPISODE, body, ...rest }) : [],
  )
}

/**
 * Returns a button that deletes a comment. Another comment is already deleted, and the app must not mistake
 * it for the result.
 */
const removal =
  (remove: (id: string, viewerId: string) => Promise<unknown>): Button =>
  async (viewerId, world) => {
    const both = comments(world, viewerId)
    const [{ id } = { id: '' }, other] = both
    if (other) other.state = 'DELETED'
    return {
      press: () => remove(id, viewerId),
      countEffects: async () => both.filter(({ state }) => state === 'DELETED').length,
    }
  }

const topUps = async (...wanted: CoinTopUp['status'][]) =>
  (await ask<'topUps'>('/api/beta/top-ups')).filter(({ status }) => wanted.includes(status)).length

const testTopUps =
  (calls: RegExp, ...wanted: CoinTopUp['status'][]): Button =>
  async viewerId => {
    const press = () => makeTestTopUp(viewerId, PACK, 'SIMULATED')
    await press()
    return { press, countEffects: () => topUps(...wanted), failingCalls: calls }
  }

/** Throws if an action returned false. Some actions do so when they fail, but `press` has to reject. */
const throwUnless = (isDone: boolean) => {
  if (!isDone) throw new Error('It has failed.')
}

export const viewerButtons: Record<string, Button> = {
  async 'posting a comment'(viewerId) {
    const posting = createCommentSender(viewerId, EPISODE)
    async function post() {
      await posting.post({ ...EMPTY_COMMENT_DRAFT, body: COMMENT_TEXT })
      await posting.settle()
    }
    await post()
    const thread = `/api/beta/episodes/${EPISODE.id}/comments?sort=NEWEST` as const
    return {
      press: post,
      countEffects: async () =>
        (await ask<'episodeComments'>(thread)).items.filter(({ body }) => body === COMMENT_TEXT).length,
    }
  },

  async 'editing a comment'(viewerId, world) {
    const [comment] = comments(world, viewerId)
    const requests = commentRequests(askAs(viewerId), comment?.id ?? '')
    return {
      press: () => requests.edit({ body: COMMENT_TEXT, spoiler: false, expectedVersion: 1 }),
      countEffects: async () => comment?.version ?? 0,
    }
  },
  'deleting a comment': removal((id, viewerId) => commentRequests(askAs(viewerId), id).remove()),
  'deleting a comment as the channel': removal((commentId, viewerId) =>
    sendModerationAction(askAs(viewerId), { intent: 'delete', commentId, thanks: false }),
  ),

  async 'renting an episode'(viewerId) {
    const work = sampleId('series', 'window-seat-row-nine')
    const offers = await ask<'coinOffers'>(`/api/beta/works/${work}/coin-offers`)
    const [first, second] = offers.flatMap(offer => (offer.available ? offer : []))
    if (!first || !second) throw new Error('Nothing is for rent.')
    await purchaseOffer(viewerId, first)
    return {
      press: () => purchaseOffer(viewerId, second),
      countEffects: async () => (await ask<'purchases'>('/api/beta/purchases')).length,
    }
  },

  async 'buying a post'(viewerId) {
    const [first, second] = posts.filter(
      ({ price, channelId }) => price > 0 && channelId !== sampleId('channel', 'lantern-row'),
    )
    if (!first || !second) throw new Error('Nothing is for sale.')
    await buyPost(first, first.price, viewerId)
    return {
      press: () => buyPost(second, second.price, viewerId),
      countEffects: async () => (await ask<'purchasedPosts'>('/api/beta/purchased-posts')).items.length,
    }
  },

  async 'sending a Thanks'(viewerId) {
    const sending = await openThanksDialog(viewerId, EPISODE.id)
    const written = await createThanksIntent(viewerId, EPISODE.id)
    const give = () =>
      sending.submit(
        () => ({ ...written, idempotencyKey: crypto.randomUUID() }),
        () => {},
      )
    await give()
    await sending.finish()
    return { press: give, countEffects: async () => (await ask<'thanksHistory'>('/api/beta/thanks')).length }
  },

  'starting a test top-up': testTopUps(/POST .*top-ups$/, 'PENDING', 'PAID'),
  'confirming a test top-up': testTopUps(/POST .*simulate$/, 'PAID'),

  async 'refunding a test top-up'(viewerId) {
    const refund = ({ id }: { id: string }) => refundTestTopUp({ id, payments: 'SIMULATED', viewerId })
    await refund(await makeTestTopUp(viewerId, PACK, 'SIMULATED'))
    const topUp = await makeTestTopUp(viewerId, PACK, 'SIMULATED')
    return { press: () => refund(topUp), countEffects: () => topUps('REFUNDED') }
  },

  async 'checking in'(_, world) {
    world.reset('last-attendance-day')
    const address = '/api/beta/attendance'
    const status = await ask<'attendance'>(address)
    return {
      press: () => claimAttendance(ask, status, null),
      countEffects: async () => (await ask<'attendance'>(address)).claimedDays.length,
    }
  },

  async 'claiming the coins for the first sign-in'(viewerId) {
    const retryQueue = { add: () => {} }
    const reward = createFirstLoginReward({
      askAs,
      store: secureStore,
      calendarTimeZone: () => null,
      retryQueue,
    })
    return {
      async press() {
        await reward.setViewer(viewerId)
        throwUnless(reward.get().state.status?.claimed === true)
      },
      countEffects: async () => Number((await ask<'appLoginReward'>('/api/beta/app-login-reward')).claimed),
    }
  },

  async 'claiming the coins for choosing notifications'(viewerId) {
    const preferences = await ask<'updatePushPreferences'>(PUSH_PREFERENCES_PATH, {
      method: 'PATCH',
      body: { discoveryEnabled: true },
      ifLost: 'fail',
    })
    const setup = createPushSetup(viewerId, ask)
    const consents = { promo: false, night: false }
    const now = { locale: 'en', consents, preferences, cachePreferences: () => {}, toast: () => {} } as const
    return {
      async press() {
        await setup.claim(now)
        throwUnless(setup.get().stage === 'success')
      },
      countEffects: async () => Number((await ask<'pushPreferences'>(PUSH_PREFERENCES_PATH)).reward.claimed),
    }
  },

  async 'declaring an age'(viewerId) {
    const visit = { viewerId, locale: 'en', destination: '/', intent: undefined, requestToken: {} } as const
    const verification = createVerification(visit, {
      sheet: createSheetNavigation(),
      webUrl: path => path,
      returnTo: () => {},
    })
    const end = verification.begin()
    const address = '/api/beta/adult-verification'
    return {
      async press() {
        await verification.start('DECLARATION', { reload: async () => {}, confirm: () => {} })
        throwUnless(verification.get().stage !== 'failed')
      },
      countEffects: async () => Number((await ask<'adultVerificationStatus'>(address)).verified),
      end,
    }
  },

  async 'cancelling the deletion of an account'(_, world) {
    world.reset('leaving-viewer')
    return {
      press: () => cancelScheduledDeletion(ask),
      countEffects: async () => Number((await ask<'viewer'>('/api/me'))?.deletionScheduledFor === null),
    }
  },

  async 'opening a support case'(viewerId) {
    const text = { subject: 'Sound', message: 'There is none.' }
    const selection = { category: 'PLAYBACK' } as const
    const write = (sendOnce: IdempotentSend<SupportCaseText, SupportCase>) =>
      createSupportCaseOnce({ sendOnce, text, selection, viewerId })
    await write(createIdempotentSend())
    const sendOnce = createIdempotentSend<SupportCaseText, SupportCase>()
    return {
      press: () => write(sendOnce),
      countEffects: async () => (await ask<'supportInbox'>('/api/support')).cases.length,
    }
  },

  async 'replying to support'(viewerId) {
    const body = { subject: 'Sound', category: 'PLAYBACK', message: COMMENT_TEXT } as const
    const supportCase = await ask<'createSupportCase'>('/api/support', { body, ifLost: 'fail' })
    const sendOnce = createIdempotentSend<string, SupportReply>()
    return {
      press: () => sendReply({ sendOnce, message: COMMENT_TEXT, supportCase, viewerId }),
      countEffects: async () => (await ask<'supportCase'>(`/api/support/${supportCase.id}`)).messages.length,
    }
  },
}
