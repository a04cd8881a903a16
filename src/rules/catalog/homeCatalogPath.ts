import type { AddressOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'

/** The read behind everything that the home page shows. */
export const homeCatalogPath = (locale: UiLocale): AddressOf<'catalog'> =>
  `/api/catalog?locale=${locale}&limit=60`
