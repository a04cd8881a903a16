import { CLIENT_FEATURES } from '@/contract/clientHeaders'
import { RICH_NOTICES_FEATURE } from '@/contract/notices'
import { PROGRESS_SYNC_FEATURE } from '@/contract/viewing'
import { RequestScope } from '@/rules/session/RequestScope'
import { nativeScheme, publicConfig } from './config'
import { createApi } from './createApi'
import { nativeFetch } from './fetch'
import { createApiClient } from './http/createApiClient'
import { withCatalogCompatibility } from './load/withCatalogCompatibility'
import { loadLocale, withLocaleCookie } from './locale'
import { measurement } from './measurement'
import { sessionCookies } from './sessionCookies'
import { reportServiceAnswer, reportSessionChange } from './signals'

/** Keeps track of who is signed in, so that a response to an earlier viewer's request can be ignored. */
export const sessionRequestScope = new RequestScope()

/** Calls the service. Components use `useAsk` instead, which also handles lost responses. */
export const api = createApi({
  call: createApiClient({
    commerceProfile: '3',
    features: [...CLIENT_FEATURES, PROGRESS_SYNC_FEATURE, RICH_NOTICES_FEATURE],
    origin: publicConfig.apiOrigin,
    getHeaders: async () => ({
      Cookie: withLocaleCookie(await sessionCookies(), await loadLocale()),
      'expo-origin': `${nativeScheme}://`,
    }),
    fetch: withCatalogCompatibility(nativeFetch, publicConfig.apiOrigin),
  }),
  scope: sessionRequestScope,
  contextId: measurement.mmpContextId,
  reportSessionChange,
  reportServiceAnswer,
})
