import { CLIENT_APP_VERSION_HEADER, parseClientAppVersion } from '@/contract/clientHeaders'
import type { UiLocale } from '@/copy/locales'
import type { Http } from '@/platform/http'
import { withLocaleCookie } from '../locale'
import type { DevelopmentAccess } from '../session/developmentAccess'

const REWARD_CLIENT_HEADER = 'x-vorda-reward-client'

interface AppFetchOptions {
  send: Http['send']
  appVersion: string | null
  withRewardDevice: (url: string, headers: Headers) => Promise<void>
  developmentAccess: DevelopmentAccess
  currentLocale: () => UiLocale
}

/** Creates a `fetch` that adds the app's own headers and cookies. */
export function createAppFetch({
  send,
  appVersion,
  withRewardDevice,
  developmentAccess,
  currentLocale,
}: AppFetchOptions) {
  return async function appFetch(input: string | URL | Request, init: RequestInit = {}): Promise<Response> {
    // `send` accepts no `URL` object.
    const target = typeof input === 'object' && 'href' in input ? input.href : input
    const [url, requestHeaders] = typeof target === 'string' ? [target] : [target.url, target.headers]
    const headers = new Headers(init.headers ?? requestHeaders)

    const version = parseClientAppVersion(appVersion)
    headers.delete(CLIENT_APP_VERSION_HEADER)
    if (version) headers.set(CLIENT_APP_VERSION_HEADER, version)
    headers.set(REWARD_CLIENT_HEADER, '1')
    await withRewardDevice(url, headers)

    const cookies = await developmentAccess.cookieHeaders(headers.get('cookie') ?? '')
    headers.set('cookie', withLocaleCookie(cookies, currentLocale()))

    const response = await send(target, { ...init, headers })
    await developmentAccess.keep(response.headers.get('set-cookie'))
    return response
  }
}
