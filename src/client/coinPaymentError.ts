import { isUnanswered } from './http/ClientError'

/** Replaces the error of a payment without a response, as the coins may have been spent. */
export const coinPaymentError = (failure: unknown): unknown =>
  isUnanswered(failure) ? new Error('AUTO_RENT_UNCONFIRMED') : failure
