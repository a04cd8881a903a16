import type { Http } from './types'
import { withConnectionErrors } from './withConnectionErrors'

export type { Http } from './types'

/**
 * A web page can't set the "Cookie" header of a request. So this stores the app's cookies in the browser,
 * which sends them together with the service's cookies. The service therefore must have the page's host.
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
