import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

/** Sends real requests: like the phone, Node lets scripts set and read cookies. */
export const http: Http = {
  send: (input, init) => withConnectionErrors(fetch(input, { ...init, credentials: 'omit' }), init),
}
