import type { Catalog } from '@/contract/catalog'
import { homeContent } from '@/rules/catalog/homeContent'

/** Sorts the shelves out once for each catalog. The compiler passes over hooks that call none, unless told. */
export function useHomeContent(catalog: Catalog | null) {
  'use memo'
  return homeContent(catalog)
}
