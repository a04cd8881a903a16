import type { ProgressJournal } from './createProgressJournal'
import type { ProgressRecord } from './progressRecord'

export type ProgressStore = Pick<ProgressJournal, 'read' | 'put' | 'remove'> &
  Partial<Pick<ProgressJournal, 'listAccount' | 'clearAccount' | 'clearOthers'>>

/** Calls `ring` after some milliseconds, unless the returned function stops it first. */
export type StartTimer = (ring: () => void, ms: number) => () => void

/** The journal as sessions use it: trouble with it shows in the answer and never holds up a send for long. */
export function patientStore(store: ProgressStore, limitMs: number, startTimer: StartTimer) {
  async function inTime<Answer>(work: Promise<Answer> | undefined, otherwise: Answer): Promise<Answer> {
    let stop = () => {}
    const late = new Promise<never>((_, reject) => {
      stop = startTimer(() => reject(new Error('PROGRESS_STORE_TIMEOUT')), limitMs)
    })
    try {
      return await Promise.race([work ?? otherwise, late])
    } catch {
      return otherwise // a journal that fails or is late counts as one that has nothing and keeps nothing
    } finally {
      stop()
    }
  }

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

    listAccount: (userId: string) => inTime<ProgressRecord[]>(store.listAccount?.(userId), []),

    clearAccount(userId: string) {
      store.clearAccount?.(userId).catch(() => undefined) // what stays behind goes at the next start
    },

    clearOthers(environment: string, userId: string | null) {
      store.clearOthers?.(environment, userId).catch(() => undefined) // what stays behind expires
    },
  }
}

export type PatientStore = ReturnType<typeof patientStore>
