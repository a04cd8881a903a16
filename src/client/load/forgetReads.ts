import type { Query, QueryClient } from '@tanstack/react-query'
import { pause } from '@/rules/runLater'
import { isUnanswered } from '../http/ClientError'
import { readLostAgain } from './readLostAgain'

/** Between one attempt and the next; the last goes on for as long as somebody waits. */
const PAUSES_MS = [2000, 4000, 8000, 16_000, 30_000]

const reading = new WeakSet<Query>()

/** Whoever looks at it can ask as well; then there is nothing left to do here. */
const isWanted = (query: Query) => query.isActive() && query.state.data === undefined

async function readUntilKnown(client: QueryClient, query: Query) {
  if (reading.has(query)) return void query.fetch().catch(() => {}) // the one who reads already goes on
  reading.add(query)
  let wasLost = false
  for (let failures = 0; isWanted(query); failures += 1) {
    const failure: unknown = await query.fetch().then(
      () => null,
      (reason: unknown) => reason,
    )
    if (failure !== null && !isUnanswered(failure)) break
    wasLost ||= failure !== null
    if (isWanted(query)) await pause(PAUSES_MS[failures] ?? PAUSES_MS.at(-1) ?? 0)
  }
  reading.delete(query)
  /** The service is there again: what else was lost meanwhile is as old. */
  if (wasLost && query.state.data !== undefined) readLostAgain(client)
}

/**
 * What these reads have said is not known any more. Kept, an old balance would pass for the true one whenever its new
 * reading fails, and something would be sold because of it. What a page shows is read until it is known again.
 */
export function forgetReads(client: QueryClient, predicate: (query: Query) => boolean): void {
  client.removeQueries({ type: 'inactive', predicate })
  for (const query of client.getQueryCache().findAll({ predicate })) {
    query.reset()
    void readUntilKnown(client, query)
  }
}
