import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

/** Sends real requests. Node, unlike a browser, can send the "Cookie" header itself, as phones do. */
export const http: Http = {
  send: (input, init) => withConnectionErrors(fetch(input, { ...init, credentials: 'omit' }), init),
}
