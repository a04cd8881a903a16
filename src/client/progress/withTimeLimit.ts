import { answerWithin } from '@/rules/answerWithin'
import type { ProgressJournal } from './createProgressJournal'
import type { ProgressRecord } from './progressRecord'

/** The journal as sessions use it: trouble with it shows in the answer and never holds up a send for long. */
export function withTimeLimit(store: ProgressJournal, limitMs: number) {
  /** One that fails or is late counts as one that has nothing and keeps nothing. */
  const inTime = <Answer>(work: Promise<Answer>, otherwise: Answer): Promise<Answer> =>
    answerWithin(work, limitMs, null).catch(() => otherwise)

  return {
    read: (scope: string) => inTime<ProgressRecord | null>(store.read(scope), null),

    /** Whether the record is in the journal now. One that came too late is taken out again. */
    async put(record: ProgressRecord, isWanted: () => boolean): Promise<boolean> {
      let isGivenUp = false
      const written = store.put(record, () => !isGivenUp && isWanted()).then(() => true)
      const isKept = await inTime(written, false)
      isGivenUp = !isKept
      return isKept
    },

    remove: ({ scope, writeId }: ProgressRecord) => inTime(store.remove(scope, writeId), undefined),

    listAccount: (userId: string) => inTime<ProgressRecord[]>(store.listAccount(userId), []),

    /** What stays behind goes at the next start. */
    clearAccount: (userId: string) => void inTime(store.clearAccount(userId), undefined),

    /** What stays behind expires. */
    clearOthers: (environment: string, userId: string | null) =>
      void inTime(store.clearOthers(environment, userId), undefined),
  }
}

export type TimeLimitedJournal = ReturnType<typeof withTimeLimit>
