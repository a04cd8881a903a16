import type { Random } from '@/platform/random'
import type { SecureStore } from '@/platform/secureStore'
import { createTurns } from '@/rules/createTurns'
import { parsedList } from '@/rules/parsedJson'

/** The store takes no longer text. */
const MAX_LENGTH = 12_000

/** Names all drafts, since the store cannot tell what it holds. */
const LIST = 'vorda_drafts'
/** As many as the list has room for; the oldest makes way. */
const MOST = 100

type Store = Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>

const listed = (text: string | null) => parsedList(text).filter(id => typeof id === 'string')

const viewerOf = (id: string) => id.split(':')[1]

/** Keeps what somebody is writing. The id names its kind, the person and what they write to, with colons between. */
export function createDrafts(store: Store, { sha256 }: Pick<Random, 'sha256'>) {
  const queues = new Map<string, Promise<unknown>>()
  const placeOf = async (id: string) => `vorda_draft_${await sha256(id)}`

  /** Runs the steps of one draft in the order in which they were asked for. */
  function enqueue<Result>(id: string, step: (place: string) => Promise<Result>): Promise<Result> {
    const run = async () => step(await placeOf(id))
    const result = (queues.get(id) ?? Promise.resolve()).then(run, run)
    const done = () => {
      if (queues.get(id) === tail) queues.delete(id)
    }
    const tail = result.then(done, done)
    queues.set(id, tail)
    return result
  }

  const turn = createTurns()
  /** Changes the list, one change after the other. What is no longer in it is removed. */
  const relist = (change: (ids: string[]) => string[]) =>
    turn(async () => {
      const ids = listed(await store.getItemAsync(LIST))
      const next = change(ids)
      if (next === ids) return
      for (const id of ids) if (!next.includes(id)) await store.deleteItemAsync(await placeOf(id))
      await store.setItemAsync(LIST, JSON.stringify(next))
    })

  const remember = (id: string) => relist(ids => (ids.includes(id) ? ids : [...ids, id].slice(-MOST)))

  return {
    /** Removes whatever the viewer was writing, or anybody, where it is not known who. */
    async forget(viewerId: string | null): Promise<void> {
      await Promise.all(queues.values())
      await relist(ids => ids.filter(id => viewerId !== null && viewerOf(id) !== viewerId))
    },
    async save(id: string, value: unknown): Promise<void> {
      const text = JSON.stringify(value)
      if (text.length >= MAX_LENGTH) throw new Error('Draft is too large to save.')
      await enqueue(id, async place => {
        await remember(id)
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
