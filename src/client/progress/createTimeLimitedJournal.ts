import { answerWithin } from '@/rules/answerWithin'
import type { ProgressJournal } from './createProgressJournal'
import type { ProgressRecord } from './progressRecord'

/** Wraps the journal so that a slow or broken one never delays a send for long. Its methods never reject. */
export function createTimeLimitedJournal(store: ProgressJournal, limitMs: number) {
  /** Resolves to `fallback` when the journal fails or takes too long. */
  const inTime = <Answer>(promise: Promise<Answer>, fallback: Answer): Promise<Answer> =>
    answerWithin(promise, limitMs, null).catch(() => fallback)

  return {
    read: (scope: string) => inTime<ProgressRecord | null>(store.read(scope), null),

    /**
     * Returns whether the record was stored in time. A record that is stored too late is deleted again,
     * because the caller was told that it isn't stored. If `isWanted` turns false meanwhile, nothing is
     * stored, but the result can still be true.
     */
    async put(record: ProgressRecord, isWanted: () => boolean): Promise<boolean> {
      let isGivenUp = false
      const whenStored = store.put(record, () => !isGivenUp && isWanted()).then(() => true)
      const isStored = await inTime(whenStored, false)
      isGivenUp = !isStored
      return isStored
    },

    remove: ({ scope, writeId }: ProgressRecord) => inTime(store.remove(scope, writeId), undefined),

    listAccount: (userId: string) => inTime<ProgressRecord[]>(store.listAccount(userId), []),

    /** If deleting fails, the files are deleted at the next start of the app. */
    clearAccount: (userId: string) => void inTime(store.clearAccount(userId), undefined),

    /** If deleting fails, the files remain until they expire. */
    clearOthers: (environment: string, userId: string | null) =>
      void inTime(store.clearOthers(environment, userId), undefined),
  }
}

export type TimeLimitedJournal = ReturnType<typeof createTimeLimitedJournal>
