import type { Random } from '@/platform/random'
import type { SecureStore } from '@/platform/secureStore'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { parsedJson, parsedList } from '@/rules/parsedJson'

/** Drafts must have fewer characters than this to fit into the secure store. */
const MAX_LENGTH = 12_000

/** Key of the list of all draft ids, which is needed because the secure store can't list its keys. */
const LIST_KEY = 'vorda_drafts'
/** When this many drafts are stored, a new one replaces the one that was saved longest ago. */
const MAX_DRAFTS = 100

type Store = Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>

const viewerIdOf = (id: string) => id.split(':')[1]

/** Stores texts that the viewer has not sent yet. An id has the form `kind:viewerId:target`. */
export function createDraftStorage(store: Store, { sha256 }: Pick<Random, 'sha256'>) {
  const enqueue = createTaskQueue()
  /** Hashes the id, because keys of the secure store can't contain a colon. */
  const storageKey = async (id: string) => `vorda_draft_${await sha256(id)}`

  /** Changes the list of ids and deletes the drafts that are no longer in it. */
  async function updateIds(change: (ids: string[]) => string[]) {
    const ids = parsedList(await store.getItemAsync(LIST_KEY)).filter(id => typeof id === 'string')
    const next = change(ids)
    if (next === ids) return // `change` returned the list as it was
    for (const id of ids) if (!next.includes(id)) await store.deleteItemAsync(await storageKey(id))
    await store.setItemAsync(LIST_KEY, JSON.stringify(next))
  }

  return {
    /** Deletes the viewer's drafts, or everybody's when `viewerId` is null. */
    forget: (viewerId: string | null): Promise<void> =>
      enqueue(() => updateIds(ids => ids.filter(id => viewerId !== null && viewerIdOf(id) !== viewerId))),

    /** Stores the draft, or deletes the stored one when `value` is null. */
    async save(id: string, value: unknown): Promise<void> {
      if (value === null)
        return enqueue(async () => {
          await updateIds(ids => ids.filter(other => other !== id))
          // Older app versions stored drafts without listing their ids, so `updateIds` doesn't delete those.
          await store.deleteItemAsync(await storageKey(id))
        })
      const text = JSON.stringify(value)
      if (text.length >= MAX_LENGTH) throw new Error('Draft is too large to save.')
      await enqueue(async () => {
        // The id is stored first, so that `forget` finds every stored draft.
        await updateIds(ids =>
          ids.at(-1) === id ? ids : [...ids.filter(other => other !== id), id].slice(-MAX_DRAFTS),
        )
        await store.setItemAsync(await storageKey(id), text)
      })
    },

    /** Returns the stored draft, or null for a missing or damaged one. Rejects when the store fails. */
    async read(id: string): Promise<unknown> {
      const text = await enqueue(async () => store.getItemAsync(await storageKey(id)))
      return text && text.length < MAX_LENGTH ? parsedJson(text) : null
    },
  }
}
