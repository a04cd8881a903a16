import type { z } from 'zod'
import type { ApiErrorSchema } from '@/contract/envelope'

/** Thrown by operations that refuse a request. The service sends it as an error response. */
export class HttpError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
    readonly details: Pick<z.input<typeof ApiErrorSchema>, 'fields' | 'issues'> = {},
  ) {
    super(message)
  }
}

export const notFound = (code = 'NOT_FOUND') => new HttpError(404, code, 'Nothing was found here.')
export const signedOutError = () => new HttpError(401, 'AUTH_REQUIRED', 'Sign in to continue.')
