import { memoryFolder } from './folderOver'
import type { Files } from './types'

export { memoryFolder } from './folderOver'

export const files: Files = { documents: memoryFolder(), cache: memoryFolder() }
