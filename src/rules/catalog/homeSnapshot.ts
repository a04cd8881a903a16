import type { Catalog } from '@/contract/catalog'
import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'

/** The file with the last catalog of the home screen. */
export interface HomeSnapshotStore {
  /** Null when there is no file. */
  read(): Promise<string | null>
  write(text: string): Promise<void>
  remove(): Promise<void>
}

/** The service and the locale from which the catalog was loaded. */
type SnapshotSource = Readonly<{ origin: string; locale: string }>

/** `viewer` is null for a guest. */
export type HomeSnapshot = Readonly<{ viewer: string | null; data: Catalog }>

type SnapshotRecord = SnapshotSource & HomeSnapshot & Readonly<{ v: number; savedAt: number }>

const VERSION = 1

export const HOME_SNAPSHOT_MAX_AGE = 24 * 60 * 60_000

/**
 * Returns the stored snapshot, or null when it is missing, invalid, too old, or from another service or
 * locale.
 */
export async function readHomeSnapshot(
  store: HomeSnapshotStore,
  { origin, locale }: SnapshotSource,
  now = Date.now(),
): Promise<HomeSnapshot | null> {
  try {
    const record: Partial<SnapshotRecord> = JSON.parse((await store.read()) || '{}')
    const age = now - Number(record.savedAt)
    const isSameSource = record.v === VERSION && record.origin === origin && record.locale === locale
    const isRecent = age >= 0 && age < HOME_SNAPSHOT_MAX_AGE
    if (!isSameSource || !isRecent || !record.data || !Array.isArray(record.data.works)) return null
    return { viewer: typeof record.viewer === 'string' ? record.viewer : null, data: record.data }
  } catch {
    return null // the home screen then waits for the service
  }
}

export async function saveHomeSnapshot(
  store: HomeSnapshotStore,
  { origin, locale }: SnapshotSource,
  viewer: string | null,
  data: Catalog,
  savedAt = Date.now(),
): Promise<void> {
  const record: SnapshotRecord = { v: VERSION, origin, locale, viewer, savedAt, data }
  try {
    await store.write(JSON.stringify(record))
  } catch {
    // Without a snapshot, the next start only takes longer.
  }
}

export async function clearHomeSnapshot(store: HomeSnapshotStore): Promise<void> {
  try {
    await store.remove()
  } catch {
    // The file then stays until the next catalog replaces it.
  }
}

/** Removes the snapshot if it was saved for another viewer. */
export async function keepHomeSnapshotFor(store: HomeSnapshotStore, viewer: string | null): Promise<void> {
  try {
    const text = await store.read()
    if (text && recordOf(parsedJson(text))?.viewer !== viewer) await store.remove()
  } catch {
    // The file then stays until the next catalog replaces it.
  }
}

type KnownSession = Readonly<{
  ready: boolean
  /**
   * True once the session has loaded for the first time. If `ready` is false after that, the session was
   * reset, so the snapshot is not shown.
   */
  settled: boolean
  viewer: string | null
  /** The HTTP status with which the request for the new catalog failed. */
  status: number | null
}>

const REFUSED = new Set<number | null>([401, 403, 404])

/**
 * Decides whether the home screen shows the snapshot until the new catalog has loaded. `drop` means that the
 * snapshot is not shown, but deleted.
 */
export function homeSnapshotUse(
  snapshot: HomeSnapshot | null,
  { ready, settled, viewer, status }: KnownSession,
): 'none' | 'drop' | 'show' {
  if (!snapshot) return 'none'
  if (REFUSED.has(status)) return 'drop'
  const isAllowed = ready ? snapshot.viewer === viewer : !settled
  return isAllowed ? 'show' : 'none'
}
