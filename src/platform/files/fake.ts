import { createMemoryFolder } from './createKeyValueFolder'
import type { Files } from './types'

export { createMemoryFolder } from './createKeyValueFolder'

export const files: Files = { documents: createMemoryFolder(), cache: createMemoryFolder() }
