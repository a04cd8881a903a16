import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import type { AvailableCoinOffer } from '@/contract/commerce'
import { purchaseOffer } from '@/features/rentals/purchaseOffer'
import { testTopUp } from '@/features/wallet/parts/testTopUp'
import { series } from '../../service/content/catalog'
import { openService } from './openService'
import { spoilLine } from './spoilLine'
import { openThanks, writeThanks } from './thanks'

let service: Awaited<ReturnType<typeof openService>>
let viewerId = ''
beforeAll(async () => {
  service = await openService()
  await authClient.signIn.email({ email: 'viewer@vorda.example', password: 'watch-it-all' })
  viewerId = (await ask<'viewer'>('/api/me'))?.id ?? ''
  const [pack] = await ask<'coinPacks'>('/api/beta/coin-packs')
  const body = { packId: pack?.id ?? '', idempotencyKey: crypto.randomUUID() }
  const { id } = await ask<'createTopUp'>('/api/beta/top-ups', { body, ifLost: 'sendAgain' })
  await ask<'simulateTopUp'>(`/api/beta/top-ups/${id}/simulate`, {
    body: { outcome: 'PAID' },
    ifLost: 'fail',
  })
})
afterEach(() => void jest.restoreAllMocks())
afterAll(() => service.close())

/** How many coins a journey costs, however it ends. */
async function spentBy(journey: () => Promise<unknown>) {
  const before = await ask<'wallet'>('/api/beta/wallet')
  await journey()
  const after = await ask<'wallet'>('/api/beta/wallet')
  return before.balance - after.balance
}

test('where nobody can tell whether a test top-up has come, the next press finds it', async () => {
  const [, pack] = await ask<'coinPacks'>('/api/beta/coin-packs')
  const topUp = () => testTopUp(viewerId, pack?.id ?? '', 'SIMULATED')
  const spent = await spentBy(async () => {
    spoilLine({ fate: 'answer', calls: /simulate$/, count: 2 })
    await expect(topUp()).rejects.toThrow('TEST_WEBHOOK_DELIVERY_UNCONFIRMED')
    expect(await topUp()).toMatchObject({ status: 'PAID' })
  })
  expect(spent).toBe(-(pack?.coins ?? 0))
})

describe('renting', () => {
  const [work] = series
  const priced = work?.episodes.filter(({ price }) => price > 0) ?? []
  const offerOf = async (episode = priced[0]): Promise<AvailableCoinOffer> => {
    const offers = await ask<'coinOffers'>(`/api/beta/works/${work?.id}/coin-offers`)
    const offer = offers.find(({ episodeIds }) => episodeIds.includes(episode?.id ?? ''))
    if (!offer) throw new Error('Nothing is for rent.')
    return offer
  }

  test('two taps at once are one charge', async () => {
    const offer = await offerOf(priced[0])
    const spent = await spentBy(() =>
      Promise.all([purchaseOffer(viewerId, offer), purchaseOffer(viewerId, offer)]),
    )
    expect(spent).toBe(offer.coins)
  })

  test('a lost answer is asked for again, and a tap after two charges nothing more', async () => {
    const offer = await offerOf(priced[1])
    const spent = await spentBy(async () => {
      spoilLine({ fate: 'answer', calls: /POST .*purchases$/, count: 2 })
      await expect(purchaseOffer(viewerId, offer)).rejects.toThrow('AUTO_RENT_UNCONFIRMED')
      await purchaseOffer(viewerId, offer)
    })
    expect(spent).toBe(offer.coins)
  })

  test('a price that rose is charged only once the viewer has seen it', async () => {
    const episode = priced[2]
    const seen = await offerOf(episode)
    if (episode) episode.price += 10
    expect(
      await spentBy(() =>
        expect(purchaseOffer(viewerId, seen)).rejects.toMatchObject({ code: 'OFFER_CHANGED' }),
      ),
    ).toBe(0)
    const now = await offerOf(episode)
    expect(await spentBy(() => purchaseOffer(viewerId, now))).toBe(seen.coins + 10)
  })

  test('nor does a price that changed after a lost answer charge the episode again', async () => {
    const episode = priced[3]
    const seen = await offerOf(episode)
    const spent = await spentBy(async () => {
      spoilLine({ fate: 'answer', calls: /POST .*purchases$/, count: 2 })
      await expect(purchaseOffer(viewerId, seen)).rejects.toThrow('AUTO_RENT_UNCONFIRMED')
      if (episode) episode.price += 10
      const now = await offerOf(episode)
      expect(now).toMatchObject({ available: false, unavailableReason: 'ALREADY_OWNED' })
      await expect(purchaseOffer(viewerId, now)).rejects.toMatchObject({ code: 'ALREADY_OWNED' })
    })
    expect(spent).toBe(seen.coins)
  })
})

describe('a Thanks', () => {
  const episodes = series[1]?.episodes ?? []

  const ignore = () => {}

  test('two taps at once are one charge', async () => {
    const id = episodes[0]?.id ?? ''
    const [sending, first, second] = await Promise.all([
      openThanks(viewerId, id),
      writeThanks(viewerId, id),
      writeThanks(viewerId, id),
    ])
    const spent = await spentBy(() =>
      Promise.all([sending.submit(() => first, ignore), sending.submit(() => second, ignore)]),
    )
    expect(spent).toBe(100)
    const history = await ask<'libraryActivity'>('/api/beta/library-activity?locale=en')
    expect(history?.items.filter(({ kind }) => kind === 'THANKS')).toMatchObject([{ coins: 100 }])
  })

  test('a restart after lost answers sends the same again, and charges nothing more', async () => {
    const id = episodes[1]?.id ?? ''
    const intent = await writeThanks(viewerId, id)
    const spent = await spentBy(async () => {
      const sending = await openThanks(viewerId, id)
      spoilLine({ fate: 'answer', calls: /POST .*thanks$/, count: 2 })
      await expect(sending.submit(() => intent, ignore)).rejects.toMatchObject({ code: 'NETWORK_ERROR' })
      const again = await openThanks(viewerId, id)
      await again.submit(() => null, ignore)
      expect(again.get().receipt).toMatchObject({ status: 'PAID', coins: 100 })
    })
    expect(spent).toBe(100)
  })

  test('amounts that changed are charged only once the viewer has seen them', async () => {
    const id = episodes[2]?.id ?? ''
    const [sending, now] = await Promise.all([openThanks(viewerId, id), writeThanks(viewerId, id)])
    const old = { ...now, policyId: crypto.randomUUID(), idempotencyKey: crypto.randomUUID() }
    const refused = jest.fn()
    const spent = await spentBy(async () => {
      await expect(sending.submit(() => old, refused)).rejects.toMatchObject({
        code: 'THANKS_POLICY_CHANGED',
      })
      expect(refused).toHaveBeenCalledWith(old)
      await sending.submit(() => now, ignore)
    })
    expect(spent).toBe(100)
  })
})
