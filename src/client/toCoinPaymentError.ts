import { isUnanswered } from './http/ClientError'

/**
 * If a payment got no response, returns an error which says that coins may have been spent. Returns any other
 * error unchanged.
 */
export const toCoinPaymentError = (failure: unknown): unknown =>
  isUnanswered(failure) ? new Error('AUTO_RENT_UNCONFIRMED') : failure
