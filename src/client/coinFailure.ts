import { isUnanswered } from './http/ClientError'

/** Why coins could not be spent, as viewers are told: without an answer nobody knows whether they were. */
export const coinFailure = (failure: unknown): unknown =>
  isUnanswered(failure) ? new Error('AUTO_RENT_UNCONFIRMED') : failure
