import { reaching } from './reaching'
import type { Http } from './types'

export type { Http } from './types'

export const http: Http = {
  send: (input, init) => reaching(fetch(input, { ...init, credentials: 'omit' }), init),
}
