import { useEffect, useState, useSyncExternalStore } from 'react'
import { ask } from '@/client/ask'
import { createFurtherPages } from '@/client/createFurtherPages'
import type { Load } from '@/client/useLoad'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Catalog } from '@/contract/catalog'
import { errorMessage } from '@/copy/errorMessage'
import { holdsSeries, seriesPath, type SeriesChoice } from '@/rules/catalog/seriesBrowser'
import { newestRecords } from '@/rules/newestRecords'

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

  const [pages] = useState(createFurtherPages<Catalog>)
  const scope = `${viewerId} ${path}`
  useEffect(() => pages.enter(scope), [pages, scope])
  const { kept, status } = useSyncExternalStore(pages.subscribe, pages.get)
  const further = kept.scope === scope ? kept.pages.map(({ page }) => page) : []
  const { loading, failure } = status.scope === scope ? status : { loading: false, failure: null }
  const error = failure ? errorMessage(failure, locale) : null

  const hidden = waiting || WITHDRAWN.has(first.status)
  const next = path === null ? null : (further.at(-1) ?? first.data)?.nextOffset
  async function more() {
    if (typeof next === 'number')
      await pages.more(next, signal =>
        ask<'catalog'>(seriesPath(locale, choice, next), { expectedViewer: viewerId, signal }),
      )
  }
  return {
    first,
    hidden,
    works: hidden
      ? []
      : newestRecords([...(first.data?.works ?? []), ...further.flatMap(page => page.works)]),
    further: { loading, error, reload: more },
    /** Another page can be read, and nothing speaks against it. */
    goesOn: !hidden && typeof next === 'number' && !loading && !error,
    more,
  }
}
