import { useState } from 'react'
import type { Load } from '@/client/useRead'

export interface Counting {
  /** The balance has been known here before. */
  known: boolean
  /** Coins have moved since, and are being counted. */
  counting: boolean
  /** It could not be read. Further attempts change nothing before one succeeds. */
  failed: boolean
}

/** Tells a balance that is not known any more from one that never was: only the first is missing on an open page. */
export function useCounting({ data, error }: Pick<Load<unknown>, 'data' | 'error'>): Counting {
  const [before, setBefore] = useState({ known: false, failed: false })
  const known = before.known || data !== null
  const counting = known && data === null
  const failed = data === null && (before.failed || error !== null)
  if (known !== before.known || failed !== before.failed) setBefore({ known, failed })
  return { known, counting, failed }
}
