import { reaching } from './reaching'
import type { Http } from './types'

/** A real request: Node lets a script set cookies and read them, as the phone does. */
export const http: Http = {
  send: (input, init) => reaching(fetch(input, { ...init, credentials: 'omit' }), init),
}
