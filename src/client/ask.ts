import { api } from './api'
import { createAsk } from './createAsk'

/** Calls one operation, as in `ask<'configuration'>('/api/config?profile=3')`. Components use `useAsk`. */
export const ask = createAsk(api)

/**
 * Like `ask`, but for the given viewer. The service refuses the call if another viewer is signed in when it
 * arrives.
 */
export const askAs = (viewerId: string | null | undefined) => createAsk(api, viewerId)
