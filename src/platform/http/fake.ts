import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

/** A real request: Node lets a script set cookies and read them, as the phone does. */
export const http: Http = {
  send: (input, init) => withConnectionErrors(fetch(input, { ...init, credentials: 'omit' }), init),
}
