import type { ApiError, ApiIssue } from '@/contract/envelope'
import { isForeignAnswer } from '@/rules/session/readSessionWithRetry'

/** Stands in where the service gives no sentence that is fit to show. */
export const UNAVAILABLE_MESSAGE = 'The service is unavailable. Please try again.'

/** The one error of every call to the service, whether the device or the service raised it. */
export class ClientError extends Error {
  override readonly name = 'ClientError'
  /** By field name; only from a refusal of the service. */
  readonly fields?: ApiError['fields']
  /** Never an empty list. */
  readonly issues?: readonly ApiIssue[]

  constructor(
    readonly code: string,
    message: string,
    /** The answer's HTTP status; 0 when the call ended without an answer. */
    readonly status: number,
    fields?: ApiError['fields'],
    issues?: readonly ApiIssue[],
  ) {
    super(message)
    if (fields) this.fields = fields
    if (issues?.length) this.issues = issues
  }
}

/** The error's own words, in English; screens show the translated sentence that `@/copy` has for it. */
export const errorMessage = (error: unknown) =>
  error instanceof Error ? error.message : 'The request could not be completed.'

/**
 * Nobody knows whether the service has done what it was asked: no answer came, the service failed on the way, or what
 * came was not its own.
 */
export const isUnanswered = (error: unknown) =>
  error instanceof ClientError && (error.status === 0 || error.status >= 500 || isForeignAnswer(error))
