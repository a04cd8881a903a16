import type { PagerStyles } from './types'

/** The phone's own lists stop on each page. */
export const pagerStyles: PagerStyles = { frame: null, list: null, page: null }
