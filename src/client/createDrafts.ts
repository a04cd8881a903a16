import type { Random } from '@/platform/random'
import type { SecureStore } from '@/platform/secureStore'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { parsedJson, parsedList } from '@/rules/parsedJson'

/** The store takes no longer text. */
const MAX_LENGTH = 12_000

/** Names all drafts, since the store cannot tell what it holds. */
const LIST = 'vorda_drafts'
/** As many as the list has room for; the oldest makes way. */
const MOST = 100

type Store = Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>

const viewerOf = (id: string) => id.split(':')[1]

/** Keeps what somebody is writing. The id names its kind, the person and what they write to, with colons between. */
export function createDrafts(store: Store, { sha256 }: Pick<Random, 'sha256'>) {
  const turn = createTaskQueue()
  const placeOf = async (id: string) => `vorda_draft_${await sha256(id)}`

  /** Changes the list. What is no longer in it is removed. */
  async function relist(change: (ids: string[]) => string[]) {
    const ids = parsedList(await store.getItemAsync(LIST)).filter(id => typeof id === 'string')
    const next = change(ids)
    if (next === ids) return
    for (const id of ids) if (!next.includes(id)) await store.deleteItemAsync(await placeOf(id))
    await store.setItemAsync(LIST, JSON.stringify(next))
  }

  return {
    /** Removes whatever the viewer was writing, or anybody, where it is not known who. */
    forget: (viewerId: string | null): Promise<void> =>
      turn(() => relist(ids => ids.filter(id => viewerId !== null && viewerOf(id) !== viewerId))),

    async save(id: string, value: unknown): Promise<void> {
      const text = JSON.stringify(value)
      if (text.length >= MAX_LENGTH) throw new Error('Draft is too large to save.')
      await turn(async () => {
        await relist(ids => (ids.includes(id) ? ids : [...ids, id].slice(-MOST)))
        await store.setItemAsync(await placeOf(id), text)
      })
    },

    /** The stored draft, or null when there is none that can be read. Fails when the store does. */
    async read(id: string): Promise<unknown> {
      const text = await turn(async () => store.getItemAsync(await placeOf(id)))
      return text && text.length < MAX_LENGTH ? parsedJson(text) : null
    },
  }
}
