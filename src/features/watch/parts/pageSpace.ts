import { theme } from '@/design/theme'

/** Between the pieces of the page. */
export const PAGE_GAP = theme.space[16]

/** Kept free below the last piece, over the system's own bar. */
export const SCROLL_FLOOR = 40
