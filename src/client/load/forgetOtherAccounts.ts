import type { QueryClient } from '@tanstack/react-query'
import { actorOf, ANONYMOUS } from './loadKey'

/** Removes the data of all other viewers from the cache. `viewerId` is null for a guest. */
export const forgetOtherAccounts = (client: QueryClient, viewerId: string | null) =>
  client.removeQueries({
    predicate: ({ queryKey }) => ![null, viewerId ?? ANONYMOUS].includes(actorOf(queryKey)),
  })
