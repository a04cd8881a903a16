import type { Catalog } from '@/contract/catalog'
import { homeContent } from '@/rules/catalog/homeContent'

/** Computes the shelves once per catalog. The compiler skips hooks that call no hook, hence 'use memo'. */
export function useHomeContent(catalog: Catalog | null) {
  'use memo'
  return homeContent(catalog)
}
