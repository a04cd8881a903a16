import { BRAND_V_PATH } from './brandPath'

const O =
  'M35 0c22 0 35 15 35 50S57 100 35 100 0 85 0 50 13 0 35 0zm0 20c-10 0-14 9-14 30s4 30 14 30 14-9 14-30-4-30-14-30z'
const R =
  'M3 0h27c17 0 27 11 27 30 0 12-5 21-13 26l13 40c.7 2-.6 4-2.7 4H39.5c-1.3 0-2.5-.8-2.9-2.1L26 61h-5v36c0 1.7-1.3 3-3 3H3c-1.7 0-3-1.3-3-3V3c0-1.7 1.3-3 3-3zm18 19v24h7c5.5 0 8-4 8-12s-2.5-12-8-12z'
const D =
  'M3 0h22c22 0 35 17 35 50s-13 50-35 50H3c-1.7 0-3-1.3-3-3V3c0-1.7 1.3-3 3-3zm18 19.5v61h4c10 0 14-10 14-30.5S35 19.5 25 19.5z'

/** The letters of the name VORDA. The final A is the V turned upside down. */
export const WORDMARK = {
  width: 357.507,
  height: 100,
  letters: [
    { path: BRAND_V_PATH, place: 'scale(.74 1)' },
    { path: O, place: 'translate(78)' },
    { path: R, place: 'translate(155.5)' },
    { path: D, place: 'translate(218.5) scale(.95 1)' },
    { path: BRAND_V_PATH, place: 'translate(357.507 100) scale(-.74 -1)' },
  ],
} as const
