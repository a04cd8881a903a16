import type { Catalog } from '@/contract/catalog'
import { homeContent } from '@/rules/catalog/homeContent'

/**
 * Computes the shelves once per catalog. 'use memo' tells the React Compiler to cache the result, which it
 * otherwise doesn't do for a hook that calls no other hook.
 */
export function useHomeContent(catalog: Catalog | null) {
  'use memo'
  return homeContent(catalog)
}
