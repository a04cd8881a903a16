import { useEffect, useEffectEvent, useState } from 'react'
import { publicConfig } from '@/client/config'
import { useRead, type Load } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Catalog } from '@/contract/catalog'
import type { UiLocale } from '@/copy/locales'
import { homeCatalogPath } from '@/rules/catalog/homeCatalogPath'
import {
  clearHomeSnapshot,
  homeSnapshotUse,
  readHomeSnapshot,
  saveHomeSnapshot,
  type HomeSnapshot,
} from '@/rules/catalog/homeSnapshot'
import { homeSnapshotFile } from './homeSnapshotFile'

export interface HomeCatalog extends Load<Catalog> {
  /** The content is that of the last visit. */
  stale: boolean
  /** That visit was a signed-in viewer's, and nobody knows yet whose this one is. */
  expectsAccount: boolean
}

const origin = publicConfig.apiOrigin

/** What the home screen shows: the catalog and, until it has arrived, the one of the last visit. */
export function useHomeCatalog(): HomeCatalog {
  const { viewer, locale, ready, uncertain } = useVorda()
  const viewerId = viewer?.id ?? null
  const load = useRead<'catalog'>(homeCatalogPath(locale))
  const [saved, setSaved] = useState<{ locale: UiLocale; snapshot: HomeSnapshot } | null>(null)
  const [settled, setSettled] = useState(ready && !uncertain)
  /** Without a connection nobody knows at first whether this is a guest. */
  const known = ready && (viewerId !== null || !uncertain || settled)

  if (known && !settled) setSettled(true)
  /** The session was reset, or the language has changed. */
  if (saved && ((settled && !ready) || saved.locale !== locale)) setSaved(null)

  useEffect(() => {
    if (!origin) return
    let wanted = true
    void readHomeSnapshot(homeSnapshotFile, { origin, locale }).then(snapshot => {
      if (wanted && snapshot) setSaved({ locale, snapshot })
    })
    return () => {
      wanted = false
    }
  }, [locale])

  const snapshot = saved?.snapshot ?? null
  const use = homeSnapshotUse(snapshot, { ready: known, settled, viewer: viewerId, status: load.status })

  /** How often the service has refused the content that was on show. */
  const [refusals, setRefusals] = useState(0)
  if (use === 'drop') {
    setSaved(null)
    setRefusals(refusals + 1)
  }
  useEffect(() => {
    if (refusals > 0) void clearHomeSnapshot(homeSnapshotFile)
  }, [refusals])

  const { data } = load
  const save = useEffectEvent((fresh: Catalog) => {
    if (origin) void saveHomeSnapshot(homeSnapshotFile, { origin, locale }, viewerId, fresh)
  })
  /** After a lost connection the catalog may be there before anybody knows whose visit this is. */
  useEffect(() => {
    if (data && known) save(data)
  }, [data, known])

  const shown = use === 'show' ? snapshot : null
  return {
    ...load,
    data: data ?? shown?.data ?? null,
    stale: !data && shown !== null,
    expectsAccount: !ready && Boolean(shown?.viewer),
  }
}
