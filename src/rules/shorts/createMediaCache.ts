const MAX_ENTRIES = 100
const LIFETIME_MS = 30 * 60_000

/** A video and its version. */
type MediaKey = readonly [scope: string, id: string, version: string | null | undefined]

type Entry<Value> = Readonly<{ value: Value; at: number }>

/**
 * Remembers one value for each of the last 100 videos, in memory only and for half an hour. Videos without a
 * version are not remembered.
 */
export function createMediaCache<Value>(now: () => number) {
  // Least recently used first.
  const entries = new Map<string, Entry<Value>>()

  const putLast = (key: MediaKey, entry: Entry<Value>) => {
    entries.delete(JSON.stringify(key))
    entries.set(JSON.stringify(key), entry)
  }

  const forget = (key: MediaKey) => void entries.delete(JSON.stringify(key))

  return {
    read(key: MediaKey): Value | undefined {
      const entry = entries.get(JSON.stringify(key))
      if (entry && now() - entry.at < LIFETIME_MS) return entry.value
      forget(key)
      return undefined
    },
    write(key: MediaKey, value: Value): void {
      const [, , version] = key
      if (!version) return
      putLast(key, { value, at: now() })
      const [oldest] = entries.keys()
      if (entries.size > MAX_ENTRIES && oldest !== undefined) entries.delete(oldest)
    },
    /** Marks an entry as just used. It still expires half an hour after it was written. */
    touch(key: MediaKey): void {
      const entry = entries.get(JSON.stringify(key))
      if (entry) putLast(key, entry)
    },
    forget,
    clear: () => entries.clear(),
  }
}
