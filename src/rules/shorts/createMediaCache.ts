const MAX_ENTRIES = 100
const LIFETIME_MS = 30 * 60_000

/** What somebody watches, and in which version. What has no version is not remembered. */
type MediaKey = readonly [scope: string, id: string, version: string | null | undefined]

type Entry<Value> = Readonly<{ value: Value; at: number }>

/** Remembers one value for each of the media used last, for half an hour and never on the device. */
export function createMediaCache<Value>(now: () => number) {
  /** In the order of use. */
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
      if (!key[2]) return
      putLast(key, { value, at: now() })
      const [oldest] = entries.keys()
      if (entries.size > MAX_ENTRIES && oldest !== undefined) entries.delete(oldest)
    },
    /** Keeps an entry from being the next to go, but not beyond its half hour. */
    touch(key: MediaKey): void {
      const entry = entries.get(JSON.stringify(key))
      if (entry) putLast(key, entry)
    },
    forget,
    clear: () => entries.clear(),
  }
}
