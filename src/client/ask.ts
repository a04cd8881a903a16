import { api } from './api'
import { createAsk } from './createAsk'

/** Calls one operation, as in `ask<'configuration'>('/api/config?profile=3')`. Components use `useAsk`. */
export const ask = createAsk(api)

/** Like `ask`, for the given viewer: the service refuses the call when somebody else is signed in by then. */
export const askAs = (viewerId: string | null | undefined) => createAsk(api, viewerId)
