import type { Account, World } from '../world/createWorld'
import { findEpisode } from './episodes'
import { availableOffersOf, rent } from './rentals'

const seededAccounts = new WeakSet<Account>()

/**
 * Gives an account the rentals that the current scenario lists. Does so only once, at the account's first
 * request.
 */
export function seedAccount(world: World, account: Account) {
  if (seededAccounts.has(account)) return
  seededAccounts.add(account)
  const reader = { world, account, locale: account.uiLocale ?? 'en' }
  for (const id of world.scenarioSettings.rented ?? []) {
    const { work } = findEpisode(world, id)
    const offer = availableOffersOf(reader, work).find(({ episodeIds }) => episodeIds.includes(id))
    if (offer) rent(reader, account, work, offer)
  }
}
