import { formatCount } from '@/copy/format'
import { errorMessage } from '@/copy/errorMessage'
import { say } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { messagesVersion } from '@/copy/message'
import { createStore } from '@/rules/createStore'
import { createClipIntents } from '@/rules/shorts/createClipIntents'
import type { Vorda, VordaActions, VordaState } from './vordaContext'

const wordsIn = (locale: UiLocale): Pick<Vorda, 't' | 'count'> => ({
  t: (en, ko, ja, others) => say(locale, en, ko, ja, others),
  count: (n, forms) => formatCount(n, forms, locale),
})

/** Keeps the known record when the new one says the same, so that no screen draws again for it. */
const settled = <Value>(known: Value, next: Value) =>
  JSON.stringify(known) === JSON.stringify(next) ? known : next

/** What becomes known of the person, of the service, and of why they could not be asked. */
export type VordaChanges = Partial<Omit<VordaState, 'clipIntents' | 'error'>> & { failure?: unknown }

/** Holds what `useVorda` gives. The object is replaced exactly when something in it has changed. */
export function createVordaStore(locale: UiLocale, actions: VordaActions) {
  const store = createStore<Vorda>({
    viewer: null,
    config: null,
    ready: false,
    uncertain: false,
    locale,
    error: null,
    clipIntents: createClipIntents(),
    ...wordsIn(locale),
    ...actions,
  })

  let drawn = messagesVersion()
  let failed: unknown = null
  const errorIn = (spoken: UiLocale) => (failed ? errorMessage(failed, spoken) : null)

  return {
    get: store.get,
    subscribe: store.subscribe,
    set({ failure = failed, ...changes }: VordaChanges) {
      failed = failure
      const current = store.get()
      const next = { ...current, ...changes }
      next.error = errorIn(next.locale)
      next.viewer = settled(current.viewer, next.viewer)
      next.config = settled(current.config, next.config)
      if (next.viewer?.id !== current.viewer?.id) next.clipIntents = createClipIntents()
      if (next.locale !== current.locale) Object.assign(next, wordsIn(next.locale))
      const changed = Object.entries(next).some(([name, value]) => Reflect.get(current, name) !== value)
      if (changed) store.set(next)
    },
    /** Draws every screen anew if the words behind the same keys have changed. */
    redraw() {
      if (drawn === messagesVersion()) return
      drawn = messagesVersion()
      const { locale: spoken } = store.get()
      store.set({ ...store.get(), ...wordsIn(spoken), error: errorIn(spoken) })
    },
  }
}
