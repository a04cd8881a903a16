import type { Http } from './types'

export type { Http } from './types'

export const http: Http = { send: (input, init) => fetch(input, { ...init, credentials: 'omit' }) }
