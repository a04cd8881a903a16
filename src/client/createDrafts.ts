import type { Random } from '@/platform/random'
import type { SecureStore } from '@/platform/secureStore'

/** The store takes no longer text. */
const MAX_LENGTH = 12_000

type Store = Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>

/** Keeps what somebody is writing. The id names the person and what they write to. */
export function createDrafts(store: Store, { sha256 }: Pick<Random, 'sha256'>) {
  const queues = new Map<string, Promise<unknown>>()

  /** Runs the steps of one draft in the order in which they were asked for. */
  function enqueue<Result>(id: string, step: (place: string) => Promise<Result>): Promise<Result> {
    const run = async () => step(`vorda_draft_${await sha256(id)}`)
    const result = (queues.get(id) ?? Promise.resolve()).then(run, run)
    const done = () => {
      if (queues.get(id) === tail) queues.delete(id)
    }
    const tail = result.then(done, done)
    queues.set(id, tail)
    return result
  }

  return {
    async save(id: string, value: unknown): Promise<void> {
      const text = JSON.stringify(value)
      if (text.length >= MAX_LENGTH) throw new Error('Draft is too large to save.')
      await enqueue(id, place => store.setItemAsync(place, text))
    },
    /** The stored draft, or undefined when there is none that can be read. Fails when the store does. */
    async read(id: string): Promise<unknown> {
      const text = await enqueue(id, place => store.getItemAsync(place))
      if (!text || text.length >= MAX_LENGTH) return undefined
      try {
        return JSON.parse(text)
      } catch {
        return undefined // a broken draft is overwritten by the next one
      }
    },
  }
}

export type Drafts = ReturnType<typeof createDrafts>
