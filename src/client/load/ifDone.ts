import type { ClientError } from '../http/ClientError'

/** By the failure of a call: marks what the call has outdated, should it turn out to have been done all the same. */
export const ifDone = new WeakMap<ClientError, () => void>()
