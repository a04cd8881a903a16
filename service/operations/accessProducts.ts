import type { CoinOffer } from '@/contract/commerce'
import { episodePriceAllowed } from '@/contract/episodePrice'
import { isApproved } from '@/rules/studio/workStage'
import { HttpError } from '../http/httpError'
import { publishToCatalog } from '../records/publishWork'
import { offerOf } from '../records/rentals'
import type { StoredWork } from '../records/studioWorks'
import { roleIn } from '../records/team'
import { filesForWork } from '../records/workFiles'
import { perWorld } from '../world/perWorld'
import type { Handlers } from './handler'
import { requireEditableWork } from './studioWorks'

const hasRights = (work: StoredWork) => work.publishedVersion !== null || isApproved(work)

/**
 * The last saved offer of each work, with the request that saved it. If the response was lost, the app
 * repeats the request and then gets the same offer.
 */
const lastSaves = perWorld(() => new Map<string, { requestText: string; offer: CoinOffer }>())

export const accessProductHandlers: Handlers = {
  studioCoinOffers: call => {
    const work = requireEditableWork(call)
    const { id, version, offerVersion, payload, offers } = work
    const durations = new Map(
      filesForWork(call.world, id).map(({ asset }) => [asset.id, asset.durationSeconds] as const),
    )
    return {
      workId: id,
      draftVersion: version,
      offerVersion,
      canManage: roleIn(call.account, { id: work.channelId }) === 'OWNER',
      paymentsEnabled: call.world.scenarioSettings.payments !== 'UNAVAILABLE',
      episodes: payload.episodes.map(episode => ({
        id: episode.id,
        number: episode.number,
        title: episode.title,
        free: episode.free || episode.number === 0,
        rightsCovered: hasRights(work),
        durationSeconds: durations.get(episode.videoAssetId ?? '') ?? null,
      })),
      offers: offers.map(offer => ({ ...offer, rightsCurrent: hasRights(work) })),
      accessMode: 'RENTAL',
    }
  },
  saveAccessProduct: call => {
    const work = requireEditableWork(call, { ownerOnly: true })
    const { title, coins, unit, episodeIds, expectedOfferVersion, expectedDraftVersion } = call.body
    const requestText = JSON.stringify(call.body)
    const lastSave = lastSaves(call.world).get(work.id)
    if (lastSave?.requestText === requestText) return lastSave.offer
    const conflict = (code: string, message: string) => new HttpError(409, code, message)
    if (expectedOfferVersion !== work.offerVersion) {
      throw conflict('OFFER_VERSION_CONFLICT', 'Another product was saved.')
    }
    if (expectedDraftVersion !== work.version) {
      throw conflict('DRAFT_VERSION_CONFLICT', 'Somebody has saved a newer draft.')
    }
    if (unit === 'WORK_PASS') throw conflict('SERIES_PASS_DISABLED', 'Series passes are not offered.')
    if (!episodePriceAllowed(coins)) throw conflict('EPISODE_PRICE_INVALID', 'This is not a price.')
    const episode = work.payload.episodes.find(({ id }) => id === episodeIds[0])
    if (!episode || episodeIds.length > 1)
      throw conflict('COIN_OFFER_INVALID', 'A rental is for one episode.')
    if (episode.free) throw conflict('OFFER_FREE_EPISODE', 'This episode is free.')
    if (!hasRights(work)) throw conflict('OFFER_RIGHTS_INVALID', 'The rights are not confirmed.')

    const previousOffer = work.offers.find(offer => offer.episodeIds[0] === episode.id)
    const offer: CoinOffer = {
      ...offerOf(work.id, { id: episode.id, title, price: coins }),
      version: (previousOffer?.version ?? 0) + 1,
    }
    work.offers = previousOffer
      ? work.offers.map(one => (one === previousOffer ? offer : one))
      : [...work.offers, offer]
    work.offerVersion += 1
    lastSaves(call.world).set(work.id, { requestText, offer })
    // A new price applies immediately, unlike changes to the draft.
    if (work.status === 'PUBLISHED') publishToCatalog(call.world, work)
    return offer
  },
}
