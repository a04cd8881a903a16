import type { QueryClient } from '@tanstack/react-query'
import { answerStatus } from './loadView'

/** What is on the screen and never got an answer is read again; what the service refused is not. */
export const readLostAgain = (client: QueryClient) =>
  client.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && answerStatus(state.error) === 0,
  })
