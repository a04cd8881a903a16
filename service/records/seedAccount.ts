import type { Account, World } from '../world/createWorld'
import { findEpisode } from './episodes'
import { offersOf, rent } from './rentals'

const begun = new WeakSet<Account>()

/** A person comes for the first time since the start, and has rented what the starting point says. */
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
