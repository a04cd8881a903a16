import type { UiLocale } from '@/copy/locales'

/** The read behind everything that the home page shows. */
export const homeCatalogPath = (locale: UiLocale) => `/api/catalog?locale=${locale}&limit=60`
