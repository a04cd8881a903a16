import { api } from './api'
import { createAsk } from './createAsk'

/** One call of an operation, as in `ask<'configuration'>('/api/config?profile=3')`. Pages ask with `useAsk`. */
export const ask = createAsk(api)

/** The same for one person: the service refuses it for anybody else, whoever has signed in meanwhile. */
export const askAs = (viewerId: string | null | undefined) => createAsk(api, viewerId)
