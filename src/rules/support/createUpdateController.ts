import { createStore } from '../createStore'

type UpdateStatus =
  'idle' | 'unavailable' | 'checking' | 'downloading' | 'ready' | 'latest' | 'error' | 'applying'

export type UpdateState = Readonly<{
  status: UpdateStatus
  /** Id of the downloaded update that waits for a restart. */
  pending: string | null
  /** Id of the update that the viewer last postponed. */
  dismissed: string | null
  /** True once the app has tried to read `dismissed` from storage, even if that failed. */
  hydrated: boolean
}>

/** The device's update service, and the storage for the postponed update. */
export interface UpdateAdapter {
  readonly enabled: boolean
  check(): Promise<boolean>
  /** Returns the id of the downloaded update, or null if there was nothing new. */
  download(): Promise<string | null>
  reload(): Promise<void>
  loadDismissed(): Promise<string | null>
  saveDismissed(id: string): Promise<void>
}

export type UpdateController = ReturnType<typeof createUpdateController>

/** Downloads and applies app updates. Checks never overlap, and the app does not restart during a check. */
export function createUpdateController(adapter: UpdateAdapter) {
  const { enabled } = adapter
  let checking = false
  const store = createStore<UpdateState>({
    status: enabled ? 'idle' : 'unavailable',
    pending: null,
    dismissed: null,
    hydrated: false,
  })

  const update = (changes: Partial<UpdateState>) => store.set({ ...store.get(), ...changes })
  const isApplying = () => store.get().status === 'applying'

  /** Sets the status after a check. If an update has already been downloaded, the status is "ready". */
  const settle = (status: UpdateStatus) => update({ status: store.get().pending === null ? status : 'ready' })

  function markReady(id: string): void {
    const { pending, status } = store.get()
    const isKnown = pending === id && status === 'ready'
    if (!enabled || isApplying() || isKnown) return
    update({ pending: id, status: 'ready' })
  }

  async function fetchUpdate(): Promise<void> {
    const isAvailable = await adapter.check()
    // The phone may have downloaded an update by itself meanwhile. Then `settle` sets "ready".
    if (!isAvailable || store.get().pending !== null) return settle('latest')
    update({ status: 'downloading' })
    const id = await adapter.download()
    if (id === null) settle('latest')
    else markReady(id)
  }

  return {
    get: store.get,
    subscribe: store.subscribe,

    async hydrate(): Promise<void> {
      const storedDismissal = await adapter.loadDismissed().catch(() => null) // a failed read counts as no dismissal
      update({ dismissed: store.get().dismissed ?? storedDismissal, hydrated: true })
    },

    /** Call when an update has been downloaded. */
    ready: markReady,

    async check(): Promise<void> {
      if (!enabled || checking || isApplying()) return
      if (store.get().pending !== null) return update({ status: 'ready' })
      checking = true
      update({ status: 'checking' })
      try {
        await fetchUpdate()
      } catch {
        settle('error') // the status shows the failure, and the caller decides when to check again
      } finally {
        checking = false
      }
    },

    dismiss(): void {
      const id = store.get().pending
      if (id === null || isApplying()) return
      update({ dismissed: id })
      adapter.saveDismissed(id).catch(() => {}) // the dismissal then lasts until the app is closed
    },

    /**
     * Restarts the app with the update, unless `guard` returns false. `guard` is called immediately before
     * the restart.
     */
    async apply(guard: () => boolean): Promise<void> {
      if (store.get().pending === null || isApplying() || checking || !guard()) return
      update({ status: 'applying' })
      try {
        await adapter.reload()
      } catch {
        update({ status: 'error' }) // the update still waits, so the viewer can try again
      }
    },
  }
}
