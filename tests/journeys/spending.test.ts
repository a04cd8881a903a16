/*
 * Checks that coins are charged or credited exactly once when a viewer taps twice, loses
 * responses, restarts or meets a changed price. The app's purchase code runs against a running
 * service, and most results are measured as the difference between two wallet balances. The tests
 * share one viewer, who is given coins before the first test, so each uses an episode of its own.
 * Service and tests also share the catalog in memory, which lets a test change a price directly.
 */
import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import type { AvailableCoinOffer } from '@/contract/commerce'
import { purchaseOffer } from '@/features/rentals/purchaseOffer'
import { makeTestTopUp } from '@/features/wallet/parts/makeTestTopUp'
import { series } from '../../service/content/catalog'
import { openService } from './openService'
import { breakConnection } from './breakConnection'
import { openThanksDialog, createThanksIntent } from './thanks'

let service: Awaited<ReturnType<typeof openService>>
let viewerId = ''
beforeAll(async () => {
  service = await openService()
  await authClient.signIn.email({ email: 'viewer@vorda.example', password: 'watch-it-all' })
  viewerId = (await ask<'viewer'>('/api/me'))?.id ?? ''
  // Buys the first coin pack and simulates its payment, so that the viewer has coins to spend in
  // the tests.
  const [pack] = await ask<'coinPacks'>('/api/beta/coin-packs')
  const body = { packId: pack?.id ?? '', idempotencyKey: crypto.randomUUID() }
  const { id } = await ask<'createTopUp'>('/api/beta/top-ups', { body, ifLost: 'sendAgain' })
  await ask<'simulateTopUp'>(`/api/beta/top-ups/${id}/simulate`, {
    body: { outcome: 'PAID' },
    ifLost: 'fail',
  })
})
// The tests here do not mend the connection themselves, so spied functions are restored after each
// one.
afterEach(() => void jest.restoreAllMocks())
afterAll(() => service.close())

/** Returns how many coins the viewer has spent during `journey`. */
async function spentBy(journey: () => Promise<unknown>) {
  const before = await ask<'wallet'>('/api/beta/wallet')
  await journey()
  const after = await ask<'wallet'>('/api/beta/wallet')
  // The result is negative when the journey adds coins: a balance that goes from 200 to 700 gives
  // -500.
  return before.balance - after.balance
}

test('when the confirmation of a test top-up is lost, the next press completes it and credits the coins once', async () => {
  const [, pack] = await ask<'coinPacks'>('/api/beta/coin-packs')
  const topUp = () => makeTestTopUp(viewerId, pack?.id ?? '', 'SIMULATED')
  const spent = await spentBy(async () => {
    // Two responses are lost because the app gets over a single lost one by itself. After these
    // two the connection works again, so the second press gets through.
    breakConnection({ failure: 'answer', calls: /simulate$/, count: 2 })
    await expect(topUp()).rejects.toThrow('TEST_WEBHOOK_DELIVERY_UNCONFIRMED')
    expect(await topUp()).toMatchObject({ status: 'PAID' })
  })
  // Crediting the pack twice would give twice this negative number, and not crediting it would
  // give 0.
  expect(spent).toBe(-(pack?.coins ?? 0))
})

describe('renting', () => {
  const [work] = series
  // Each renting test takes another index, because an episode that has been rented is no longer
  // for sale to this viewer.
  const priced = work?.episodes.filter(({ price }) => price > 0) ?? []
  const offerOf = async (episode = priced[0]): Promise<AvailableCoinOffer> => {
    // Offers are requested anew on each call, so a price changed in the catalog shows up in the
    // next offer but not in one fetched before.
    const offers = await ask<'coinOffers'>(`/api/beta/works/${work?.id}/coin-offers`)
    const offer = offers.find(({ episodeIds }) => episodeIds.includes(episode?.id ?? ''))
    if (!offer) throw new Error('Nothing is for rent.')
    return offer
  }

  test('charges the coins once when the button is tapped twice', async () => {
    const offer = await offerOf(priced[0])
    const spent = await spentBy(() =>
      Promise.all([purchaseOffer(viewerId, offer), purchaseOffer(viewerId, offer)]),
    )
    expect(spent).toBe(offer.coins)
  })

  test('does not charge again when the viewer taps after two lost responses', async () => {
    const offer = await offerOf(priced[1])
    const spent = await spentBy(async () => {
      breakConnection({ failure: 'answer', calls: /POST .*purchases$/, count: 2 })
      await expect(purchaseOffer(viewerId, offer)).rejects.toThrow('AUTO_RENT_UNCONFIRMED')
      // The service has already charged for the first attempt. This press must therefore end well
      // without taking coins again.
      await purchaseOffer(viewerId, offer)
    })
    expect(spent).toBe(offer.coins)
  })

  test('charges a raised price only after the viewer has seen it', async () => {
    const episode = priced[2]
    const seen = await offerOf(episode)
    // Changes the service's own catalog entry after the offer was fetched. If the offer was for 30
    // coins, it is now refused at no cost, and the new offer charges 40.
    if (episode) episode.price += 10
    expect(
      await spentBy(() =>
        expect(purchaseOffer(viewerId, seen)).rejects.toMatchObject({ code: 'OFFER_CHANGED' }),
      ),
    ).toBe(0)
    const now = await offerOf(episode)
    expect(await spentBy(() => purchaseOffer(viewerId, now))).toBe(seen.coins + 10)
  })

  test('does not charge again when the price rises after a lost response', async () => {
    const episode = priced[3]
    const seen = await offerOf(episode)
    const spent = await spentBy(async () => {
      breakConnection({ failure: 'answer', calls: /POST .*purchases$/, count: 2 })
      await expect(purchaseOffer(viewerId, seen)).rejects.toThrow('AUTO_RENT_UNCONFIRMED')
      // The rental was already charged at the old price, although the app could not confirm it.
      // The new offer must say that the episode is owned, and trying to buy it must be refused.
      if (episode) episode.price += 10
      const now = await offerOf(episode)
      expect(now).toMatchObject({ available: false, unavailableReason: 'ALREADY_OWNED' })
      await expect(purchaseOffer(viewerId, now)).rejects.toMatchObject({ code: 'ALREADY_OWNED' })
    })
    expect(spent).toBe(seen.coins)
  })
})

describe('sending a Thanks', () => {
  const episodes = series[1]?.episodes ?? []

  const ignore = () => {}

  test('charges the coins once when the button is tapped twice', async () => {
    const id = episodes[0]?.id ?? ''
    // Both intents are ready before the first submission, so the two taps follow each other
    // directly, without a request in between.
    const [sending, first, second] = await Promise.all([
      openThanksDialog(viewerId, id),
      createThanksIntent(viewerId, id),
      createThanksIntent(viewerId, id),
    ])
    const spent = await spentBy(() =>
      Promise.all([sending.submit(() => first, ignore), sending.submit(() => second, ignore)]),
    )
    expect(spent).toBe(100)
    const history = await ask<'libraryActivity'>('/api/beta/library-activity?locale=en')
    // `toMatchObject` also compares the length of an array, so a second Thanks in the history
    // would fail here.
    expect(history?.items.filter(({ kind }) => kind === 'THANKS')).toMatchObject([{ coins: 100 }])
  })

  test('does not charge again when it is resent after lost responses and a restart', async () => {
    const id = episodes[1]?.id ?? ''
    const intent = await createThanksIntent(viewerId, id)
    const spent = await spentBy(async () => {
      const sending = await openThanksDialog(viewerId, id)
      breakConnection({ failure: 'answer', calls: /POST .*thanks$/, count: 2 })
      await expect(sending.submit(() => intent, ignore)).rejects.toMatchObject({ code: 'NETWORK_ERROR' })
      // A new dialog for the same viewer and episode stands for the restarted app. It is given no
      // intent (`null`), so the paid receipt can only come from the one that was submitted before.
      const again = await openThanksDialog(viewerId, id)
      await again.submit(() => null, ignore)
      expect(again.get().receipt).toMatchObject({ status: 'PAID', coins: 100 })
    })
    expect(spent).toBe(100)
  })

  test('when the amounts for a Thanks have changed, charges nothing until the viewer has seen the new ones', async () => {
    const id = episodes[2]?.id ?? ''
    const [sending, now] = await Promise.all([
      openThanksDialog(viewerId, id),
      createThanksIntent(viewerId, id),
    ])
    // The random policy id makes this intent look as if it was made under other amounts. Its own
    // idempotency key keeps it apart from `now`, which is sent later.
    const old = { ...now, policyId: crypto.randomUUID(), idempotencyKey: crypto.randomUUID() }
    const refused = jest.fn()
    const spent = await spentBy(async () => {
      await expect(sending.submit(() => old, refused)).rejects.toMatchObject({
        code: 'THANKS_POLICY_CHANGED',
      })
      expect(refused).toHaveBeenCalledWith(old)
      // The refusal must leave the dialog usable: the same one now sends the current intent, and
      // only this one is charged.
      await sending.submit(() => now, ignore)
    })
    expect(spent).toBe(100)
  })
})
