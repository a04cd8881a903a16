import { store } from '@/platform/purchases/fake'
import { secureStore } from '@/platform/secureStore'

/**
 * Simulates Android ending the app: after the number of steps passed to `dieAfter`, all calls to the secure
 * store, the app store and the service fail. Data that was stored before remains.
 */
export function createKillableApp() {
  let run = { left: Infinity }

  function step(mine: typeof run) {
    mine.left -= 1
    if (mine.left < 0) throw new Error('The app was killed.')
  }
  /** Counts each call as two steps, as the app can end before the call and before its result arrives. */
  const failWhenKilled =
    <Args extends unknown[], Result>(act: (...args: Args) => Promise<Result>) =>
    async (...args: Args): Promise<Result> => {
      const mine = run
      step(mine)
      const result = await act(...args)
      step(mine)
      return result
    }

  const { getItemAsync, setItemAsync, deleteItemAsync } = secureStore
  const { finish } = store
  const { fetch } = globalThis
  Object.assign(secureStore, {
    getItemAsync: failWhenKilled(getItemAsync),
    setItemAsync: failWhenKilled(setItemAsync),
    deleteItemAsync: failWhenKilled(deleteItemAsync),
  })
  store.finish = failWhenKilled(finish)
  globalThis.fetch = failWhenKilled(fetch)

  return {
    dieAfter: (steps: number) => void (run.left = steps),
    isDead: () => run.left < 0,
    restart: () => void (run = { left: Infinity }),
    close() {
      Object.assign(secureStore, { getItemAsync, setItemAsync, deleteItemAsync })
      store.finish = finish
      globalThis.fetch = fetch
    },
  }
}
