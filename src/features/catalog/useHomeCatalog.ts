import { useEffect, useEffectEvent, useState } from 'react'
import { publicConfig } from '@/client/config'
import { useRead, type LoadResult } from '@/client/useRead'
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

export interface HomeCatalog extends LoadResult<Catalog> {
  /** True while the content is that of the last visit. */
  stale: boolean
  /**
   * True while the session loads, if the stored catalog is that of a signed-in viewer. The page then reserves
   * space for the viewer's unfinished videos.
   */
  expectsAccount: boolean
}

const origin = publicConfig.apiOrigin

/** Loads the home screen's catalog. Until it arrives, returns the one stored at the last visit. */
export function useHomeCatalog(): HomeCatalog {
  const { viewer, locale, ready, uncertain } = useVorda()
  const viewerId = viewer?.id ?? null
  const load = useRead<'catalog'>(homeCatalogPath(locale))
  const [saved, setSaved] = useState<{ locale: UiLocale; snapshot: HomeSnapshot } | null>(null)
  const [settled, setSettled] = useState(ready && !uncertain)
  /**
   * True once it is certain who is signed in. After an offline start, the app may first take a signed-in
   * viewer for a guest.
   */
  const known = ready && (viewerId !== null || !uncertain || settled)

  if (known && !settled) setSettled(true)
  /** Drops the stored catalog when the session was reset or the language has changed. */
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

  /**
   * Counts how often the service refused access to the catalog. After each refusal, the effect below deletes
   * the stored catalog.
   */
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
  /** Waits until it is certain who is signed in, because the catalog is stored for that viewer. */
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
