import type { WebOnly } from './types'

export const onlyInBrowsers: WebOnly = props => props
