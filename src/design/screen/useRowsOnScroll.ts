import { startTransition, useState } from 'react'
import { useOnScrollEnd } from './useOnScrollEnd'

const FIRST_ROWS = 40

/**
 * Returns the first rows of a long list, and twice as many whenever the page is scrolled near its end. So a
 * page with hundreds of rows opens as quickly as one with few. Render what follows the list only after its
 * last row, or it would move when more rows appear.
 */
export function useRowsOnScroll<Row>(rows: readonly Row[]): readonly Row[] {
  const [count, setCount] = useState(FIRST_ROWS)
  useOnScrollEnd(count < rows.length, () => startTransition(() => setCount(2 * count)))
  return rows.slice(0, count)
}
