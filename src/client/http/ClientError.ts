import type { ApiError, ApiIssue } from '@/contract/envelope'
import { isForeignResponse } from '@/rules/session/readSessionWithRetry'

/** Shown when the service sent no message that is fit for viewers. */
export const UNAVAILABLE_MESSAGE = 'The service is unavailable. Please try again.'

/** Thrown by every failed call, whether it failed on the device or at the service. */
export class ClientError extends Error {
  override readonly name = 'ClientError'
  /** Messages by field name, only when the service refused the call. */
  readonly fields?: ApiError['fields']
  /** Undefined, not an empty list, when the service reported no issues. */
  readonly issues?: readonly ApiIssue[]

  constructor(
    readonly code: string,
    message: string,
    /** The response's HTTP status; 0 when there was no response. */
    readonly status: number,
    fields?: ApiError['fields'],
    issues?: readonly ApiIssue[],
  ) {
    super(message)
    if (fields) this.fields = fields
    if (issues?.length) this.issues = issues
  }
}

/** Returns the error's own message, in English. Screens show its translation from `@/copy` instead. */
export const errorMessage = (error: unknown) =>
  error instanceof Error ? error.message : 'The request could not be completed.'

/**
 * True when the service may have carried out the call all the same: it did not respond, it failed, or
 * something else responded, such as a Wi-Fi login page.
 */
export const isUnanswered = (error: unknown) =>
  error instanceof ClientError && (error.status === 0 || error.status >= 500 || isForeignResponse(error))
