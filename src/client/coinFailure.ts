import { isUnanswered } from './http/ClientError'

/**
 * Turns a payment failure without a response into `AUTO_RENT_UNCONFIRMED`, since the coins may have been
 * spent. Returns other failures unchanged.
 */
export const coinFailure = (failure: unknown): unknown =>
  isUnanswered(failure) ? new Error('AUTO_RENT_UNCONFIRMED') : failure
