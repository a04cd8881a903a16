import { createIdempotentSend, type IdempotentSend } from '@/client/createIdempotentSend'
import { rememberPage } from '../navigation/rememberPage'
import { createStore } from '@/rules/createStore'

type Identified = Readonly<{ id: string }>

interface FormState<Source, Value, Made extends Identified> {
  /** Saved data from the service that the form edits. */
  source: Source
  value: Value
  /** Sends the value to create a new item. A retry after a lost response creates no second item. */
  sendOnce: IdempotentSend<Value, Made>
  unsaved: boolean
  /** True while a task runs. Other tasks are ignored meanwhile. */
  busy: boolean
  /** True from the start of a save until its response arrives. */
  sending: boolean
  /** The error of the last task, or the one that was passed to `refuse`. */
  failure: unknown
}

const inputDeleters: ((viewerId: string) => void)[] = []

/** Deletes what a viewer has typed into forms but not saved. Call it on sign-out. */
export const deleteUnsavedInput = (viewerId: string) =>
  inputDeleters.forEach(deleteInput => deleteInput(viewerId))

export const formKey = (viewerId: string | undefined, name: string) => `${viewerId} ${name}`

/**
 * Creates the store for all forms of one kind, such as replies. Input that is neither saved nor discarded
 * stays in memory under its key, even when the page unmounts or the session ends.
 */
export function createFormStore<Source, Value, Made extends Identified>(valueOf: (source: Source) => Value) {
  const keptForms = new Map<string, ReturnType<typeof createForm>>()
  inputDeleters.push(viewerId => {
    for (const key of keptForms.keys()) if (key.startsWith(formKey(viewerId, ''))) keptForms.delete(key)
  })

  function createForm(key: string, initialSource: Source) {
    // The saved value as JSON, to compare with the current one.
    let savedJson = ''
    // True when the form was closed during a save. The input is then deleted when the save ends, unless the
    // form is opened again before.
    let closedWhileSending = false
    /** Makes the value of `source` the saved one, and returns the state of a form that shows it. */
    function resetTo(source: Source) {
      const value = valueOf(source)
      savedJson = JSON.stringify(value)
      return { source, value, sendOnce: createIdempotentSend<Value, Made>(), sending: false, failure: null }
    }
    const store = createStore<FormState<Source, Value, Made>>({
      ...resetTo(initialSource),
      unsaved: false,
      busy: false,
    })

    /** Changes the state. A form that sends nothing and has no input to keep is removed from `keptForms`. */
    function update(changes: Partial<FormState<Source, Value, Made>>) {
      const next = { ...store.get(), ...changes }
      const unsaved = JSON.stringify(next.value) !== savedJson
      const keepsInput = unsaved && !closedWhileSending
      if (!next.sending && !keepsInput) forget()
      store.set({ ...next, unsaved })
    }

    const isKept = () => keptForms.get(key) === form
    function forget() {
      if (isKept()) keptForms.delete(key)
    }

    const form = {
      get: store.get,
      subscribe(listener: () => void) {
        closedWhileSending = false
        return store.subscribe(listener)
      },
      /** `edit` receives the latest value, because two fields may change at the same time. */
      change(edit: (value: Value) => Value) {
        update({ value: edit(store.get().value) })
        if (store.get().unsaved) keptForms.set(key, form)
      },
      /** Replaces all input with the data from the service. */
      show: (source: Source) => update(resetTo(source)),
      /**
       * Call when the service has saved `sent`. Anything typed since then stays unsaved. The form stays
       * `busy` until the whole task has ended.
       */
      settle(source: Source, sent: Value) {
        savedJson = JSON.stringify(sent)
        update({ source, sending: false })
      },
      /**
       * Call it with newer data from the service. The data replaces the value, unless there is unsaved input
       * or a running task. Unsaved input that equals the new data counts as saved.
       */
      follow(source: Source) {
        const { value, unsaved, busy } = store.get()
        const sourceJson = JSON.stringify(valueOf(source))
        const isSaved = sourceJson === JSON.stringify(value)
        if (!isSaved && !unsaved && !busy) return update(resetTo(source))
        if (isSaved) savedJson = sourceJson
        update({ source, ...(isSaved && { failure: null }) })
      },
      /** Shows an error without sending anything, for input that is not valid. */
      refuse: (failure: unknown) => update({ failure }),
      /**
       * Runs `task`, unless another task is running. Then calls `ifStillHere`, or `ifMovedOn` if the viewer
       * has left the page.
       */
      async run<Result>(
        task: () => Promise<Result>,
        ifStillHere?: (result: Result) => void,
        ifMovedOn?: (result: Result) => void,
      ) {
        if (store.get().busy) return
        update({ busy: true, sending: true, failure: null })
        // Keeps the form if its page closes meanwhile, so that a viewer who returns sees it being sent.
        keptForms.set(key, form)
        const runIfStillHere = rememberPage()
        const idle = { busy: false, sending: false }
        await task().then(
          result => {
            update(idle)
            // Waits until the page has rendered again, as `useLeaveGuard` blocks leaving until then.
            setTimeout(() =>
              runIfStillHere(
                ifStillHere && (() => ifStillHere(result)),
                ifMovedOn && (() => ifMovedOn(result)),
              ),
            )
          },
          (failure: unknown) => update({ ...idle, failure }),
        )
      },
      /**
       * Deletes the input when its page closes. During a save the input is kept until the save ends, so that
       * a viewer who returns sees it being sent and does not send it twice.
       */
      discard() {
        closedWhileSending = store.get().sending
        if (!closedWhileSending) forget()
      },
      isKept,
    }
    return form
  }

  return { find: (key: string, source: Source) => keptForms.get(key) ?? createForm(key, source) }
}

export type FormStore<Source, Value, Made extends Identified> = ReturnType<
  typeof createFormStore<Source, Value, Made>
>
