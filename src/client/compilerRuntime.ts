import { c as createReactCache } from 'react/compiler-runtime'
import { messagesVersion } from '@/copy/message'

/** `react/compiler-runtime` has no type for its only export. */
declare module 'react/compiler-runtime' {
  function c(size: number): unknown[]
}

/** React's marker for a cache slot without a value. */
const EMPTY = Symbol.for('react.memo_cache_sentinel')

/**
 * Creates the cache in which React Compiler keeps a component's values. metro.config.js replaces React's own
 * function with this one, which empties the cache after more translations have loaded. Otherwise texts would
 * stay untranslated until the locale changes.
 */
function memoCache(size: number): unknown[] {
  const cache = createReactCache(size + 1)
  if (cache[size] !== messagesVersion()) {
    cache.fill(EMPTY)
    cache[size] = messagesVersion()
  }
  return cache
}

/** React Compiler imports the function as `c`. */
export { memoCache as c }
