import { useEffect, useState, useSyncExternalStore } from 'react'
import { ask } from '@/client/ask'
import type { Load } from '@/client/useLoad'
import { useRead } from '@/client/useRead'
import { errorMessage, useVorda } from '@/client/useVorda'
import type { Catalog } from '@/contract/catalog'
import { holdsSeries, seriesPath, type SeriesChoice } from '@/rules/catalog/seriesBrowser'
import { newestRecords } from '@/rules/catalog/newestRecords'
import { createFurtherPages } from './createFurtherPages'

/** After these there is nothing that this viewer may see. */
const WITHDRAWN = new Set<number | null>([401, 403, 404, 409])

/** The series that fit a choice, page by page. The home screen's catalog stands in when it holds them all. */
export function useSeries(choice: SeriesChoice, home: Load<Catalog>, waiting: boolean) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const atHome = holdsSeries(home.data, choice)
  const path = waiting || atHome ? null : seriesPath(locale, choice)
  const read = useRead<'catalog'>(path, viewerId)
  const first = atHome || waiting ? home : read

  const key = `${viewerId} ${path}`
  const begin = () =>
    createFurtherPages(key, {
      read: (offset, signal) =>
        ask<'catalog'>(seriesPath(locale, choice, offset), { expectedViewer: viewerId, signal }),
      sentenceFor: failure => errorMessage(failure, locale),
    })
  const [pages, setPages] = useState(begin)
  if (pages.key !== key) setPages(begin())
  useEffect(() => pages.close, [pages])
  const further = useSyncExternalStore(pages.subscribe, pages.state)

  const hidden = waiting || WITHDRAWN.has(first.status)
  const next = path === null ? null : further.next === undefined ? first.data?.nextOffset : further.next
  async function more() {
    if (typeof next === 'number') await pages.load(next)
  }
  return {
    first,
    hidden,
    works: hidden ? [] : newestRecords([...(first.data?.works ?? []), ...further.works]),
    further: { ...further, reload: more },
    /** Another page can be read, and nothing speaks against it. */
    goesOn: !hidden && typeof next === 'number' && !further.loading && !further.error,
    more,
  }
}
