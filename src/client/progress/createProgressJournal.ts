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
  const seen = new Set<string>()
  return entries.filter(({ record: { scope } }) => !seen.has(scope) && seen.add(scope))
}

/**
 * Returns the entries to delete when the journal is full. Positions that a newer one replaces are deleted
 * first, so that episodes keep their last position even after a long time offline.
 */
function surplusEntries(entries: Entry[]) {
  const newest = newestOfEachScope(entries)
  const replaced = entries.filter(entry => !newest.includes(entry))
  return [...newest, ...replaced].slice(MAX_ENTRIES)
}

/**
 * Stores the watch positions that the service does not have yet, one file each. A file is never changed, so
 * an interrupted write leaves the earlier position intact.
 */
export function createProgressJournal(files: ProgressFiles, now: () => number, uuid: () => string) {
  let highestOrder = 0
  let isListed = false
  const turn = createTaskQueue()

  async function readEntry(id: string): Promise<Entry | 'unreadable' | null> {
    let text: string | null
    try {
      text = await files.read(id)
    } catch {
      return 'unreadable' // the device may be able to read it later
    }
    const record = parsedJson(text ?? 'null')
    if (isProgressRecord(record, now())) return { id, record }
    await files.remove(id).catch(() => undefined)
    return null
  }

  /** Returns all valid records, newest first, and deletes files that contain none. */
  async function listEntries(): Promise<Entry[]> {
    const ids = (await files.list()).filter(id => ENTRY_ID.test(id))
    const read = await Promise.all(ids.map(readEntry))
    const entries = read
      .filter(entry => entry !== null && entry !== 'unreadable')
      .sort((a, b) => orderOf(b) - orderOf(a))
    highestOrder = Math.max(highestOrder, ...entries.slice(0, 1).map(orderOf))
    isListed = !read.includes('unreadable')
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
      turn(async () => (await listEntries()).find(({ record }) => record.scope === scope)?.record ?? null),

    /** Stores a record. If `isWanted` turns false before or during the write, no file remains. */
    put: (record: ProgressRecord, isWanted: () => boolean) =>
      turn(async () => {
        if (!isListed) await listEntries()
        if (!isWanted()) return
        const id = uuid()
        highestOrder += 1
        await files.write(id, JSON.stringify({ ...record, order: highestOrder }))
        if (!isWanted()) return files.remove(id)
        for (const entry of surplusEntries(await listEntries())) await files.remove(entry.id)
      }),

    /** Removes a record, and all older records of its scope. */
    remove: (scope: string, writeId: string) =>
      turn(async () => {
        const entries = (await listEntries()).filter(({ record }) => record.scope === scope)
        const found = entries.findIndex(({ record }) => record.writeId === writeId)
        if (found < 0) return
        for (const entry of entries.slice(found)) await files.remove(entry.id)
      }),

    /** Returns the viewer's newest record for each episode, newest first. */
    listAccount: (userId: string): Promise<ProgressRecord[]> =>
      turn(async () => newestOfEachScope(await entriesOf(userId)).map(({ record }) => record)),

    clearAccount: (userId: string) => turn(async () => removeAll(await entriesOf(userId))),

    /**
     * Deletes the positions that are stored for the server `environment`, except those of the viewer `userId`
     * (null for a guest).
     */
    clearOthers: (environment: string, userId: string | null) =>
      turn(async () => {
        const isLeft = ({ record }: Entry) => {
          const [server, owner] = progressScopeParts(record.scope)
          return server === environment && owner !== userId
        }
        await removeAll((await listEntries()).filter(isLeft))
      }),
  }
}

export type ProgressJournal = ReturnType<typeof createProgressJournal>
