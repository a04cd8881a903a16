import { reaching } from './reaching'
import type { Http } from './types'
import { wholeAnswer } from './wholeAnswer'

export type { Http } from './types'

export const http: Http = {
  send: async (input, init) =>
    wholeAnswer(await reaching(fetch(input, { ...init, credentials: 'omit' }), init)),
}
