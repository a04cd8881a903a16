import { createTaskQueue } from '@/rules/createTaskQueue'
import { parsedJson } from '@/rules/parsedJson'
import { isProgressRecord, progressScopeParts, type ProgressRecord } from './progressRecord'

/** The journal's own directory. An id is a file name without its extension. */
export interface ProgressFiles {
  list(): Promise<string[]>
  read(id: string): Promise<string | null>
  write(id: string, text: string): Promise<void>
  remove(id: string): Promise<void>
}

interface Entry {
  id: string
  record: ProgressRecord
}

const MAX_ENTRIES = 100
const ENTRY_ID = /^[\da-f-]{36}$/i

const orderOf = ({ record }: Entry) => record.order ?? 0

function newestOfEachScope(entries: Entry[]) {
  const newest = new Map<string, Entry>()
  for (const entry of entries) {
    if (!newest.has(entry.record.scope)) newest.set(entry.record.scope, entry)
  }
  return [...newest.values()]
}

/**
 * Returns the entries to delete when the journal is full. Positions that a newer one replaces are deleted
 * first, so that episodes keep their last position even after a long time offline.
 */
function surplusEntries(entries: Entry[]) {
  const newest = newestOfEachScope(entries)
  const replacedEntries = entries.filter(entry => !newest.includes(entry))
  return [...newest, ...replacedEntries].slice(MAX_ENTRIES)
}

/**
 * Stores the watch positions that the service does not have yet, one file each. A file is never changed, so
 * an interrupted write leaves the earlier position intact.
 */
export function createProgressJournal(files: ProgressFiles, now: () => number, uuid: () => string) {
  let highestOrder = 0
  let isHighestOrderKnown = false
  const enqueue = createTaskQueue()

  /** If the file contains no valid record, deletes the file and returns null. */
  async function readOrDeleteEntry(id: string): Promise<Entry | 'unreadable' | null> {
    let text: string | null
    try {
      text = await files.read(id)
    } catch {
      return 'unreadable' // the device may be able to read it later
    }
    const record = text === null ? null : parsedJson(text)
    if (isProgressRecord(record, now())) return { id, record }
    await files.remove(id).catch(() => undefined)
    return null
  }

  /**
   * Returns all valid records, newest first, and deletes files that contain none. Also updates
   * `highestOrder`, which stays uncertain while a file can't be read.
   */
  async function listEntries(): Promise<Entry[]> {
    const ids = (await files.list()).filter(id => ENTRY_ID.test(id))
    const results = await Promise.all(ids.map(readOrDeleteEntry))
    const entries = results
      .filter(entry => entry !== null && entry !== 'unreadable')
      .sort((a, b) => orderOf(b) - orderOf(a))
    highestOrder = Math.max(highestOrder, ...entries.map(orderOf))
    isHighestOrderKnown = !results.includes('unreadable')
    return entries
  }

  async function entriesOf(userId: string) {
    return (await listEntries()).filter(({ record }) => progressScopeParts(record.scope)[1] === userId)
  }

  async function removeAll(entries: Entry[]) {
    for (const { id } of entries) await files.remove(id).catch(() => undefined)
  }

  return {
    /** Returns the newest record of a scope: one viewer's position in one episode. */
    read: (scope: string): Promise<ProgressRecord | null> =>
      enqueue(async () => (await listEntries()).find(({ record }) => record.scope === scope)?.record ?? null),

    /** Stores a record. If `isWanted` turns false before or during the write, no file remains. */
    put: (record: ProgressRecord, isWanted: () => boolean) =>
      enqueue(async () => {
        if (!isHighestOrderKnown) await listEntries()
        if (!isWanted()) return
        const id = uuid()
        highestOrder += 1
        await files.write(id, JSON.stringify({ ...record, order: highestOrder }))
        if (!isWanted()) return files.remove(id)
        for (const entry of surplusEntries(await listEntries())) await files.remove(entry.id)
      }),

    /** Removes a record, and all older records of its scope. */
    remove: (scope: string, writeId: string) =>
      enqueue(async () => {
        const entries = (await listEntries()).filter(({ record }) => record.scope === scope)
        const index = entries.findIndex(({ record }) => record.writeId === writeId)
        if (index < 0) return
        for (const entry of entries.slice(index)) await files.remove(entry.id)
      }),

    /** Returns the viewer's newest record for each episode, newest first. */
    listAccount: (userId: string): Promise<ProgressRecord[]> =>
      enqueue(async () => newestOfEachScope(await entriesOf(userId)).map(({ record }) => record)),

    clearAccount: (userId: string) => enqueue(async () => removeAll(await entriesOf(userId))),

    /**
     * Deletes the positions that are stored for the server `environment`, except those of the viewer `userId`
     * (null for a guest).
     */
    clearOthers: (environment: string, userId: string | null) =>
      enqueue(async () => {
        const isOfOtherViewer = ({ record }: Entry) => {
          const [server, owner] = progressScopeParts(record.scope)
          return server === environment && owner !== userId
        }
        await removeAll((await listEntries()).filter(isOfOtherViewer))
      }),
  }
}

export type ProgressJournal = ReturnType<typeof createProgressJournal>
