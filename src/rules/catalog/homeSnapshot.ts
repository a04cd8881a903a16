import type { Catalog } from '@/contract/catalog'
import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'

/** The file that holds the last catalog of the home screen. */
export interface SnapshotStore {
  /** Null when there is no file. */
  read(): Promise<string | null>
  write(text: string): Promise<void>
  remove(): Promise<void>
}

/** What the catalog was read for. */
type Place = Readonly<{ origin: string; locale: string }>

/** The viewer is null for a guest. */
export type HomeSnapshot = Readonly<{ viewer: string | null; data: Catalog }>

type SnapshotRecord = Place & HomeSnapshot & Readonly<{ v: number; savedAt: number }>

const VERSION = 1

export const HOME_SNAPSHOT_MAX_AGE = 24 * 60 * 60_000

/** Whatever the file holds that may not be shown counts as no snapshot. */
export async function readHomeSnapshot(
  store: SnapshotStore,
  { origin, locale }: Place,
  now = Date.now(),
): Promise<HomeSnapshot | null> {
  try {
    const record: Partial<SnapshotRecord> = JSON.parse((await store.read()) || '{}')
    const age = now - Number(record.savedAt)
    const fits = record.v === VERSION && record.origin === origin && record.locale === locale
    const fresh = age >= 0 && age < HOME_SNAPSHOT_MAX_AGE
    if (!fits || !fresh || !record.data || !Array.isArray(record.data.works)) return null
    return { viewer: typeof record.viewer === 'string' ? record.viewer : null, data: record.data }
  } catch {
    return null // the home screen then waits for the service
  }
}

export async function saveHomeSnapshot(
  store: SnapshotStore,
  { origin, locale }: Place,
  viewer: string | null,
  data: Catalog,
  savedAt = Date.now(),
): Promise<void> {
  const record: SnapshotRecord = { v: VERSION, origin, locale, viewer, savedAt, data }
  try {
    await store.write(JSON.stringify(record))
  } catch {
    // The next start only takes longer.
  }
}

export async function clearHomeSnapshot(store: SnapshotStore): Promise<void> {
  try {
    await store.remove()
  } catch {
    // It then stays until the next catalog replaces it.
  }
}

/** Removes a snapshot that was saved for somebody else. */
export async function keepHomeSnapshotFor(store: SnapshotStore, viewer: string | null): Promise<void> {
  try {
    const text = await store.read()
    if (text && recordOf(parsedJson(text))?.viewer !== viewer) await store.remove()
  } catch {
    // It then stays until the next catalog replaces it.
  }
}

type KnownSession = Readonly<{
  ready: boolean
  /** The session has been known before, so a snapshot from before it no longer counts. */
  settled: boolean
  viewer: string | null
  /** The HTTP status with which the fresh read failed. */
  status: number | null
}>

const REFUSED = new Set<number | null>([401, 403, 404])

/** Whether the home screen shows its snapshot until the fresh catalog is there. */
export function homeSnapshotUse(
  snapshot: HomeSnapshot | null,
  { ready, settled, viewer, status }: KnownSession,
): 'none' | 'drop' | 'show' {
  if (!snapshot) return 'none'
  if (REFUSED.has(status)) return 'drop'
  const fits = ready ? snapshot.viewer === viewer : !settled
  return fits ? 'show' : 'none'
}
