/**
 * Logs a failed call in development builds, because pages often say only that the service is unavailable.
 * `details` must not contain values from requests or responses, which may be private.
 */
export function logFailure(call: string, ...details: unknown[]) {
  // NODE_ENV is "test" in tests, many of which expect failures.
  if (process.env.NODE_ENV === 'development') console.warn(`${call}: ${details.filter(Boolean).join(', ')}`)
}
