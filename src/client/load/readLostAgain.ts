import type { QueryClient } from '@tanstack/react-query'
import { answerStatus } from './loadView'
import { lacksOnlyNext, readOn } from './openPages'

/** What is on the screen and never got an answer is read again; what the service refused is not. */
export function readLostAgain(client: QueryClient) {
  const lost = client.getQueryCache().findAll({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && answerStatus(state.error) === 0,
  })
  for (const { state, queryKey } of lost) {
    if (lacksOnlyNext(state)) void readOn(client, queryKey)
    else void client.refetchQueries({ queryKey, exact: true })
  }
}
