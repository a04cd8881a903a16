import { random, type Random } from '@/platform/random'
import { secureStore, type SecureStore } from '@/platform/secureStore'
import { parsedJson } from '@/rules/parsedJson'
import { parseThanksJournal, type ThanksJournal } from '@/rules/thanks/thanksJournal'

const MAX_LENGTH = 12_000

const parseStored = (text: string) => (text.length < MAX_LENGTH ? parsedJson(text) : null)

/** Stores the Thanks that a viewer has sent for an episode, until its result has been seen. */
export function createThanksJournals(
  store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>,
  { sha256 }: Pick<Random, 'sha256'>,
) {
  const storageKey = async (viewerId: string, episodeId: string) =>
    `vorda_thanks_${await sha256(`${viewerId}:${episodeId}`)}`

  return {
    /** `invalid` is true when a stored Thanks can't be parsed. Its coins may have been spent. */
    async loadThanksJournal(
      viewerId: string,
      episodeId: string,
    ): Promise<{ journal: ThanksJournal | null; invalid: boolean }> {
      const text = await store.getItemAsync(await storageKey(viewerId, episodeId))
      if (!text) return { journal: null, invalid: false }
      const journal = parseThanksJournal(parseStored(text), viewerId, episodeId)
      return { journal, invalid: !journal }
    },
    async saveThanksJournal(journal: ThanksJournal): Promise<void> {
      const { viewerId, episodeId } = journal.intent
      await store.setItemAsync(await storageKey(viewerId, episodeId), JSON.stringify(journal))
    },
    async clearThanksJournal(viewerId: string, episodeId: string): Promise<void> {
      await store.deleteItemAsync(await storageKey(viewerId, episodeId))
    },
  }
}

export type ThanksJournals = ReturnType<typeof createThanksJournals>

export const thanksJournals = createThanksJournals(secureStore, random)
