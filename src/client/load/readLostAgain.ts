import type { Query, QueryClient } from '@tanstack/react-query'
import { reportServiceReturn } from '../signals'
import { answerStatus } from './loadView'
import { lacksOnlyNext, readOn } from './openPages'

/** What a write may have outdated of which nobody knows whether it was done. */
const doubted = new WeakSet<Query>()

export const doubtRead = (query: Query) => void doubted.add(query)

/** What is on the screen and never got an answer, or is in doubt, is read again; what the service refused is not. */
export function readLostAgain(client: QueryClient) {
  const isLost = ({ state }: Query) => state.status === 'error' && answerStatus(state.error) === 0
  const lost = client.getQueryCache().findAll({
    type: 'active',
    predicate: query => doubted.has(query) || isLost(query),
  })
  for (const query of lost) {
    doubted.delete(query)
    if (lacksOnlyNext(query.state)) void readOn(client, query.queryKey)
    /** The client itself would leave out a list whose pages stay as they came. */
    else void query.fetch().catch(() => {}) // the entry holds the failure
  }
  reportServiceReturn()
}
