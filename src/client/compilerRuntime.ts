import { c as remembered } from 'react/compiler-runtime'
import { messagesVersion } from '@/copy/message'

/** The package keeps its only export out of its types. */
declare module 'react/compiler-runtime' {
  function c(size: number): unknown[]
}

/** How React marks what it has not computed yet. */
const EMPTY = Symbol.for('react.memo_cache_sentinel')

/**
 * The memory that React Compiler gives each component; metro.config.js puts this file in place of React's own. The
 * compiler keeps what was made from a locale as long as that stays the same; here it is forgotten as well when other
 * words have arrived.
 */
function memoryOf(size: number): unknown[] {
  const memory = remembered(size + 1)
  if (memory[size] !== messagesVersion()) {
    memory.fill(EMPTY)
    memory[size] = messagesVersion()
  }
  return memory
}

/** The name that the compiler looks for. */
export { memoryOf as c }
