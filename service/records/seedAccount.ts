import type { Account, World } from '../world/createWorld'
import { findEpisode } from './episodes'
import { offersOf, rent } from './rentals'

const begun = new WeakSet<Account>()

/** Adds the rentals of the current scenario when an account makes its first request. */
export function seedAccount(world: World, account: Account) {
  if (begun.has(account)) return
  begun.add(account)
  const reader = { world, account, locale: account.uiLocale ?? 'en' }
  for (const id of world.start.rented ?? []) {
    const { work } = findEpisode(world, id)
    const offer = offersOf(reader, work).find(({ episodeIds }) => episodeIds.includes(id))
    if (offer) rent(reader, account, work, offer)
  }
}
