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

/**
 * Returns whether it is certain who is signed in, and whether it was certain before. After an offline start,
 * the app may first take a signed-in viewer for a guest.
 */
function useIsViewerKnown() {
  const { viewer, ready, uncertain } = useVorda()
  const [wasViewerKnown, setWasViewerKnown] = useState(ready && !uncertain)
  const isViewerKnown = ready && (viewer !== null || !uncertain || wasViewerKnown)
  if (isViewerKnown && !wasViewerKnown) setWasViewerKnown(true)
  return { isViewerKnown, wasViewerKnown }
}

/** Loads the home screen's catalog. Until it arrives, returns the one stored at the last visit. */
export function useHomeCatalog(): HomeCatalog {
  const { viewer, locale, ready } = useVorda()
  const viewerId = viewer?.id ?? null
  const { isViewerKnown, wasViewerKnown } = useIsViewerKnown()
  const load = useRead<'catalog'>(homeCatalogPath(locale))
  const [storedCatalog, setStoredCatalog] = useState<{ locale: UiLocale; snapshot: HomeSnapshot } | null>(
    null,
  )
  const wasSessionReset = wasViewerKnown && !ready
  if (storedCatalog && (wasSessionReset || storedCatalog.locale !== locale)) setStoredCatalog(null)

  useEffect(() => {
    if (!origin) return
    let isCurrent = true
    void readHomeSnapshot(homeSnapshotFile, { origin, locale }).then(snapshot => {
      if (isCurrent && snapshot) setStoredCatalog({ locale, snapshot })
    })
    return () => {
      isCurrent = false
    }
  }, [locale])

  const snapshot = storedCatalog?.snapshot ?? null
  const snapshotUse = homeSnapshotUse(snapshot, {
    ready: isViewerKnown,
    settled: wasViewerKnown,
    viewer: viewerId,
    status: load.status,
  })

  // Counts how often the service refused access to the catalog. After each refusal, the effect below deletes
  // the stored catalog.
  const [refusals, setRefusals] = useState(0)
  if (snapshotUse === 'drop') {
    setStoredCatalog(null)
    setRefusals(refusals + 1)
  }
  useEffect(() => {
    if (refusals > 0) void clearHomeSnapshot(homeSnapshotFile)
  }, [refusals])

  const { data } = load
  const save = useEffectEvent((catalog: Catalog) => {
    if (origin) void saveHomeSnapshot(homeSnapshotFile, { origin, locale }, viewerId, catalog)
  })
  // Waits until it is certain who is signed in, because the catalog is stored for that viewer.
  useEffect(() => {
    if (data && isViewerKnown) save(data)
  }, [data, isViewerKnown])

  const shownSnapshot = snapshotUse === 'show' ? snapshot : null
  return {
    ...load,
    data: data ?? shownSnapshot?.data ?? null,
    stale: !data && shownSnapshot !== null,
    expectsAccount: !ready && Boolean(shownSnapshot?.viewer),
  }
}
