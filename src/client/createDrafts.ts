import type { Random } from '@/platform/random'
import type { SecureStore } from '@/platform/secureStore'
import { parsedList } from '@/rules/parsedJson'

/** The store takes no longer text. */
const MAX_LENGTH = 12_000

/** Names the places of all drafts, since the store cannot tell what it holds. */
const LIST = 'vorda_drafts'
/** As many as the list has room for; the oldest makes way. */
const MOST = 100

type Store = Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>

const listed = (text: string | null) => parsedList(text).filter(place => typeof place === 'string')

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

  let listing: Promise<unknown> = Promise.resolve()
  /** Changes the list, one change after the other. */
  function relist(change: (places: string[]) => Promise<string[]>): Promise<unknown> {
    const run = async () => {
      const places = listed(await store.getItemAsync(LIST))
      const next = await change(places)
      if (next !== places) await store.setItemAsync(LIST, JSON.stringify(next))
    }
    listing = listing.then(run, run)
    return listing
  }

  const remember = (place: string) =>
    relist(async places => {
      if (places.includes(place)) return places
      const next = [...places, place]
      for (const oldest of next.splice(0, next.length - MOST)) await store.deleteItemAsync(oldest)
      return next
    })

  return {
    /** Removes whatever anybody was writing. */
    async forget(): Promise<void> {
      await Promise.all(queues.values())
      await relist(async places => {
        for (const place of places) await store.deleteItemAsync(place)
        return []
      })
    },
    async save(id: string, value: unknown): Promise<void> {
      const text = JSON.stringify(value)
      if (text.length >= MAX_LENGTH) throw new Error('Draft is too large to save.')
      await enqueue(id, async place => {
        await remember(place)
        await store.setItemAsync(place, text)
      })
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
