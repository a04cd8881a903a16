import type { WebOnly } from './types'

export const webOnly: WebOnly = told => told
