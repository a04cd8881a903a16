import { createHash, randomUUID } from 'node:crypto'
import type { Random } from './types'

export const random: Random = {
  uuid: randomUUID,
  sha256: async text => createHash('sha256').update(text).digest('hex'),
}
