import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

export type { Http } from './types'

/**
 * Pages can't send a "Cookie" header. The browser sends the service's cookies itself, as the page has the
 * same origin, so this stores the app's own cookies in the browser first.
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
