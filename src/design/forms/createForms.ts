import { createIdempotentSend, type IdempotentSend } from '@/client/createIdempotentSend'
import { rememberPage } from '../navigation/rememberPage'
import { createStore } from '@/rules/createStore'

type Identified = Readonly<{ id: string }>

interface FormState<Source, Value, Made extends Identified> {
  /** What the service has of it. */
  source: Source
  value: Value
  /** Makes something of the value, once, however many answers get lost. */
  make: IdempotentSend<Value, Made>
  unsaved: boolean
  /** One task at a time. */
  busy: boolean
  /** The task waits for the answer that decides what is saved. */
  sending: boolean
  /** Why the last task failed, or was refused. */
  failure: unknown
}

const forgets: ((viewerId: string) => void)[] = []

/** For whoever signs out: nothing of what they were writing stays on this phone. */
export const forgetForms = (viewerId: string) => forgets.forEach(forget => forget(viewerId))

export const formKey = (viewerId: string | undefined, name: string) => `${viewerId} ${name}`

/**
 * The forms of one kind. What somebody has written and neither saved nor discarded is found again under its key, also
 * after the page has gone with their session. It is kept in memory alone.
 */
export function createForms<Source, Value, Made extends Identified>(valueOf: (source: Source) => Value) {
  const kept = new Map<string, ReturnType<typeof begin>>()
  forgets.push(viewerId => {
    for (const key of kept.keys()) if (key.startsWith(formKey(viewerId, ''))) kept.delete(key)
  })

  function begin(key: string, first: Source) {
    /** The value that the service has, as text. */
    let saved = ''
    /** It was discarded while it was being sent, and nobody has come back to it. */
    let givenUp = false
    function shown(source: Source) {
      const value = valueOf(source)
      saved = JSON.stringify(value)
      return { source, value, make: createIdempotentSend<Value, Made>(), sending: false, failure: null }
    }
    const store = createStore<FormState<Source, Value, Made>>({
      ...shown(first),
      unsaved: false,
      busy: false,
    })

    function put(news: Partial<FormState<Source, Value, Made>>) {
      const next = { ...store.get(), ...news }
      const unsaved = JSON.stringify(next.value) !== saved
      if (!next.sending && (!unsaved || givenUp)) forget()
      store.set({ ...next, unsaved })
    }

    const isKept = () => kept.get(key) === form
    function forget() {
      if (isKept()) kept.delete(key)
    }

    const form = {
      get: store.get,
      subscribe(listener: () => void) {
        givenUp = false
        return store.subscribe(listener)
      },
      /** The change is made on the value as it is then: two fields may report in the same moment. */
      change(edit: (value: Value) => Value) {
        put({ value: edit(store.get().value) })
        if (store.get().unsaved) kept.set(key, form)
      },
      /** Puts what the service has in place of all that was written. */
      show: (source: Source) => put(shown(source)),
      /** The service has taken what was sent. What has been written since is still unsaved. */
      settle(source: Source, sent: Value) {
        saved = JSON.stringify(sent)
        put({ source, sending: false })
      },
      /**
       * The service has news of it, which show where nothing is unsaved or on its way. What is written stays, and is saved
       * where the service has the same.
       */
      follow(source: Source) {
        const { value, unsaved, busy } = store.get()
        const held = JSON.stringify(valueOf(source))
        const isSaved = held === JSON.stringify(value)
        if (!isSaved && !unsaved && !busy) return put(shown(source))
        if (isSaved) saved = held
        put({ source, ...(isSaved && { failure: null }) })
      },
      /** Says what is wrong before anything is sent. */
      refuse: (failure: unknown) => put({ failure }),
      /**
       * `ifStillHere` runs for those alone who are still where they pressed, and `ifMovedOn` for the others, as in an
       * action.
       */
      async run<Result>(
        task: () => Promise<Result>,
        ifStillHere?: (result: Result) => void,
        ifMovedOn?: (result: Result) => void,
      ) {
        if (store.get().busy) return
        put({ busy: true, sending: true, failure: null })
        kept.set(key, form)
        const runIfStillHere = rememberPage()
        const ended = { busy: false, sending: false }
        await task().then(
          result => {
            put(ended)
            /** Once the page has heard that nothing holds it any more. */
            setTimeout(() =>
              runIfStillHere(
                ifStillHere && (() => ifStillHere(result)),
                ifMovedOn && (() => ifMovedOn(result)),
              ),
            )
          },
          (failure: unknown) => put({ ...ended, failure }),
        )
      },
      /**
       * Forgets what was written, once its page is gone. What is being sent may still go through: until that is over,
       * whoever comes back finds it on its way, and makes nothing twice.
       */
      discard() {
        givenUp = store.get().sending
        if (!givenUp) forget()
      },
      isKept,
    }
    return form
  }

  return { find: (key: string, source: Source) => kept.get(key) ?? begin(key, source) }
}

export type Forms<Source, Value, Made extends Identified> = ReturnType<
  typeof createForms<Source, Value, Made>
>
