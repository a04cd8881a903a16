import { morphImage } from '@/rules/shell/morphAt'

/** The least height of the hero, and the size of its posters. */
export const STAGE = 436
export const CARD_W = 250
export const CARD_H = 333

/** The distance of the posters and of the words below them from the upper edge. */
export const CARD_TOP = 14
export const WORDS_TOP = 300

/** A card shows the same part of its poster as the flight that takes it to the work's page. */
export const POSTER = morphImage({ width: CARD_W, height: CARD_H })
