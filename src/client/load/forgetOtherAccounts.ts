import type { QueryClient } from '@tanstack/react-query'
import { actorOf, ANONYMOUS } from './loadKey'

/** Drops everything read for anybody but the viewer who is now known; null is a guest. */
export const forgetOtherAccounts = (client: QueryClient, viewerId: string | null) =>
  client.removeQueries({
    predicate: ({ queryKey }) => ![null, viewerId ?? ANONYMOUS].includes(actorOf(queryKey)),
  })
