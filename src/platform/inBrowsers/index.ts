import type { InBrowsers } from './types'

export const inBrowsers: InBrowsers = () => ({})
