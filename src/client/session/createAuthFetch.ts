import { getCookie, getSetCookie } from '@better-auth/expo/client'
import { fieldOf } from '@/copy/errorKind'
import { parsedJson } from '@/rules/parsedJson'
import { logFailure } from '../http/logFailure'
import { CALL_TIMEOUT_MS, startTimeout } from '../http/startTimeout'

type Fetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>

/** Returns the session token in a cookie header, or null for a guest. */
export const sessionTokenIn = (cookies: string | null) =>
  /session_token=([^;]+)/.exec(cookies ?? '')?.[1] ?? null

/** Also returns true for `null`, which the service sends to guests. */
function isJsonObject(text: string): boolean {
  try {
    return typeof JSON.parse(text) === 'object'
  } catch {
    return false // an HTML page
  }
}

/**
 * Creates the `fetch` of the sign-in library. It adds a time limit, and rejects responses that don't come
 * from the service.
 */
export const createAuthFetch = (fetch: Fetch, storedCookies: () => Promise<string>): Fetch =>
  async function authFetch(input, init = {}) {
    /** True when the response renews or ends a session that this device no longer uses. */
    async function isTooLate(setCookie: string) {
      const sentToken = sessionTokenIn(new Headers(init.headers).get('cookie'))
      // `setCookie` in the form of a request's cookie header.
      const newCookies = getCookie(getSetCookie(setCookie))
      const newToken = sessionTokenIn(newCookies)
      const startsNewSession = newToken !== null && newToken !== sentToken
      return !startsNewSession && sessionTokenIn(await storedCookies()) !== sentToken
    }

    // The query may contain a token.
    const call = `${init.method ?? 'GET'} ${String(input).split('?')[0]}`
    const timeout = startTimeout(CALL_TIMEOUT_MS, init.signal ?? undefined)
    try {
      const response = await timeout.within(fetch(input, { ...init, signal: timeout.signal }))
      const text = await timeout.within(response.text())
      if (!response.ok) logFailure(call, fieldOf(parsedJson(text), 'code'), `status ${response.status}`)
      // The login page of a Wi-Fi network also arrives with a success status, but it is HTML and not JSON.
      if (response.ok && !isJsonObject(text)) throw new TypeError('Network answered in place of the service')
      const headers = new Headers(response.headers)
      const setCookie = headers.get('set-cookie')
      if (setCookie && (await isTooLate(setCookie))) headers.delete('set-cookie')
      return new Response(text || null, { status: response.status, statusText: response.statusText, headers })
    } catch (error) {
      const failure = timeout.timedOut() ? new TypeError('Network request timed out') : error
      logFailure(call, fieldOf(failure, 'cause') ?? failure)
      throw failure
    } finally {
      timeout.clear()
    }
  }
