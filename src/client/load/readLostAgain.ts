import type { QueryClient } from '@tanstack/react-query'
import { answerStatus } from './loadView'
import { lacksOnlyNext, readOn } from './openPages'

/** The line is back: what is on the screen and never got an answer is read again; what the service refused is not. */
export function readLostAgain(client: QueryClient) {
  const lost = client.getQueryCache().findAll({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && answerStatus(state.error) === 0,
  })
  for (const query of lost) {
    if (lacksOnlyNext(query.state)) void readOn(client, query.queryKey)
    /** The client itself would leave out a list whose pages stay as they came. */
    else void query.fetch().catch(() => {}) // the entry holds the failure
  }
}
