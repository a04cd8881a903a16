import { formatCount } from '@/copy/format'
import { errorMessage } from '@/copy/errorMessage'
import { say } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { messagesVersion } from '@/copy/message'
import { createStore } from '@/rules/createStore'
import { createClipIntents } from '@/rules/shorts/createClipIntents'
import type { Vorda, VordaActions, VordaState } from './vordaContext'

const textFunctions = (locale: UiLocale): Pick<Vorda, 't' | 'count'> => ({
  t: (en, ko, ja, others) => say(locale, en, ko, ja, others),
  count: (n, forms) => formatCount(n, forms, locale),
})

/** Returns the old value if the new one has the same content, so that no screen renders again. */
const keepIfEqual = <Value>(current: Value, next: Value) =>
  JSON.stringify(current) === JSON.stringify(next) ? current : next

/**
 * Instead of `error`, pass `failure`, the reason why the session could not be loaded. The store creates the
 * error message from it.
 */
export type VordaChanges = Partial<Omit<VordaState, 'clipIntents' | 'error'>> & { failure?: unknown }

/** Creates the store behind `useVorda`. The store gets a new object only when a field has changed. */
export function createVordaStore(locale: UiLocale, actions: VordaActions) {
  const store = createStore<Vorda>({
    viewer: null,
    config: null,
    ready: false,
    uncertain: false,
    locale,
    error: null,
    clipIntents: createClipIntents(),
    ...textFunctions(locale),
    ...actions,
  })

  let renderedVersion = messagesVersion()
  let lastFailure: unknown = null
  const errorMessageIn = (currentLocale: UiLocale) =>
    lastFailure ? errorMessage(lastFailure, currentLocale) : null

  return {
    get: store.get,
    subscribe: store.subscribe,
    set({ failure = lastFailure, ...changes }: VordaChanges) {
      lastFailure = failure
      const current = store.get()
      const next = { ...current, ...changes }
      next.error = errorMessageIn(next.locale)
      next.viewer = keepIfEqual(current.viewer, next.viewer)
      next.config = keepIfEqual(current.config, next.config)
      if (next.viewer?.id !== current.viewer?.id) next.clipIntents = createClipIntents()
      if (next.locale !== current.locale) Object.assign(next, textFunctions(next.locale))
      const hasChanged = Object.entries(next).some(([name, value]) => Reflect.get(current, name) !== value)
      if (hasChanged) store.set(next)
    },
    /** Renders every screen again if translations have loaded since the last render. */
    redraw() {
      if (renderedVersion === messagesVersion()) return
      renderedVersion = messagesVersion()
      const { locale: currentLocale } = store.get()
      store.set({ ...store.get(), ...textFunctions(currentLocale), error: errorMessageIn(currentLocale) })
    },
  }
}
