import { useState } from 'react'
import { useLoad } from '@/client/useLoad'
import { newestRecords } from '@/rules/catalog/newestRecords'

const PAGE = 20

/** After these the rows are no longer the viewer's to see. */
const GONE = new Set<number | null>([401, 403, 404, 409])

interface Page<Row> {
  items?: readonly Row[]
  /** The catalog's name for them. */
  works?: readonly Row[]
  nextOffset: number | null
}

export interface PagedFeed<Row> {
  /** Those of all pages read so far. */
  rows: Row[]
  loading: boolean
  error: string | null
  status: number | null
  /** Null also while the page is still to come. */
  nextOffset: number | null
  /** The page is there, and nothing is being read. */
  settled: boolean
  /** Reads the list from its beginning. */
  reload(): Promise<void>
  /** Reads the page that failed once more; what came before it stays. */
  retry(): Promise<void>
  more(): void
}

/** A list that grows page by page. Each page is a read of its own; without a path nothing is read. */
export function usePaged<Row extends Readonly<{ id: string }>>(
  path: string | null,
  /** Null leaves the size of the pages to the service. */
  { limit = PAGE }: { limit?: number | null } = {},
): PagedFeed<Row> {
  const [offset, setOffset] = useState(0)
  const [kept, setKept] = useState<readonly { offset: number; page: Page<Row> }[]>([])
  const place = limit === null ? `offset=${offset}` : `offset=${offset}&limit=${limit}`
  const address = path && `${path}${path.includes('?') ? '&' : '?'}${place}`
  const { data, error, status, loading, reload } = useLoad<Page<Row>>(address)
  const isGone = GONE.has(status)

  /** A page that is read again takes its own place, and whatever came after it goes. */
  const pages = data ? [...kept.filter(one => one.offset < offset), { offset, page: data }] : kept
  const shown = isGone ? [] : pages

  function turnTo(next: number) {
    setKept(shown)
    setOffset(next)
  }

  async function reloadAll() {
    if (offset === 0) await reload()
    else turnTo(0)
  }

  return {
    rows: newestRecords(shown.flatMap(({ page }) => page.items ?? page.works ?? [])),
    loading,
    error,
    status,
    nextOffset: data?.nextOffset ?? null,
    settled: data !== null && !loading,
    reload: reloadAll,
    retry: isGone ? reloadAll : reload,
    more() {
      if (!loading && data?.nextOffset != null) turnTo(data.nextOffset)
    },
  }
}
