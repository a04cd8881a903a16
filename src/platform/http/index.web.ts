import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

export type { Http } from './types'

/**
 * A page may neither send a "Cookie" header nor read the cookies of an answer. The browser keeps those of the
 * service, which shares the page's origin; what the app adds of its own joins them there.
 */
export const http: Http = {
  send: (input, init) => {
    const headers = new Headers(init.headers)
    for (const cookie of headers.get('cookie')?.split(';') ?? []) {
      document.cookie = `${cookie.trim()}; path=/; samesite=lax`
    }
    headers.delete('cookie')
    const credentials = init.credentials === 'omit' ? 'omit' : 'include'
    return withConnectionErrors(fetch(input, { ...init, headers, credentials }), init)
  },
}
