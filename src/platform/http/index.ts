import { requireFullBody } from './requireFullBody'
import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

export type { Http } from './types'

export const http: Http = {
  send: async (input, init) =>
    requireFullBody(await withConnectionErrors(fetch(input, { ...init, credentials: 'omit' }), init)),
}
