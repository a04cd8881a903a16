import { posterInCard } from '@/rules/shell/cardToPosterTransform'

/** Minimum height of the hero, and the size of its posters, in points. */
export const STAGE = 436
export const CARD_W = 250
export const CARD_H = 333

/** Distance of the posters, and of the texts below them, from the hero's top. */
export const CARD_TOP = 14
export const CAPTION_TOP = 300

/**
 * Crops the hero's posters in the same way as the zoom animation that opens a work's page. Otherwise the
 * picture would jump when the zoom starts.
 */
export const POSTER_BOX = posterInCard({ width: CARD_W, height: CARD_H })
