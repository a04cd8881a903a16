import type { PathOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'

/** The path of the request that loads everything on the home page. */
export const homeCatalogPath = (locale: UiLocale): PathOf<'catalog'> =>
  `/api/catalog?locale=${locale}&limit=60`
