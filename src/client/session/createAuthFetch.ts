import { getCookie, getSetCookie } from '@better-auth/expo/client'
import { CALL_TIMEOUT_MS, startTimeout } from '../http/startTimeout'

type Fetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>

/** Names the session in a cookie header; null for a guest's. */
export const sessionIn = (cookies: string | null) => /session_token=([^;]+)/.exec(cookies ?? '')?.[1] ?? null

function isRecord(text: string): boolean {
  try {
    return typeof JSON.parse(text) === 'object'
  } catch {
    return false // a page
  }
}

/** The transport of the authentication library, which waits for ever and believes every answer. */
export const createAuthFetch = (fetch: Fetch, storedCookies: () => Promise<string>): Fetch =>
  async function authFetch(input, init = {}) {
    /** Whether the answer renews or ends a session that is no longer the one on this device. */
    async function isTooLate(setCookie: string) {
      const asked = sessionIn(new Headers(init.headers).get('cookie'))
      const given = sessionIn(getCookie(getSetCookie(setCookie)))
      const beginsNew = given !== null && given !== asked
      return !beginsNew && sessionIn(await storedCookies()) !== asked
    }

    const limit = startTimeout(CALL_TIMEOUT_MS, init.signal ?? undefined)
    try {
      const answer = await limit.within(fetch(input, { ...init, signal: limit.signal }))
      const text = await limit.within(answer.text())
      /** A network that asks for its own sign-in sends its page with a status of success. */
      if (answer.ok && !isRecord(text)) throw new TypeError('Network answered in place of the service')
      const headers = new Headers(answer.headers)
      const setCookie = headers.get('set-cookie')
      if (setCookie && (await isTooLate(setCookie))) headers.delete('set-cookie')
      return new Response(text || null, { status: answer.status, statusText: answer.statusText, headers })
    } catch (error) {
      throw limit.timedOut() ? new TypeError('Network request timed out') : error
    } finally {
      limit.clear()
    }
  }
