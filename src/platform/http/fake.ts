import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

/** Sends real requests. Unlike a browser, Node allows setting the "Cookie" header, as phones do. */
export const http: Http = {
  send: (input, init) => withConnectionErrors(fetch(input, { ...init, credentials: 'omit' }), init),
}
