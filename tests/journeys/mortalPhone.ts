import { store } from '@/platform/purchases/fake'
import { secureStore } from '@/platform/secureStore'

/**
 * Simulates Android ending the app: after `dieAfter` steps, all calls to the secure store, the app store and
 * the service fail. What they have stored stays.
 */
export function createMortalPhone() {
  let life = { left: Infinity }

  function step(mine: typeof life) {
    mine.left -= 1
    if (mine.left < 0) throw new Error('The app was killed.')
  }
  /** A call is one step, and its result is another. */
  const mortal =
    <Args extends unknown[], Result>(act: (...args: Args) => Promise<Result>) =>
    async (...args: Args): Promise<Result> => {
      const mine = life
      step(mine)
      const result = await act(...args)
      step(mine)
      return result
    }

  const { getItemAsync, setItemAsync, deleteItemAsync } = secureStore
  const { finish } = store
  const { fetch } = globalThis
  Object.assign(secureStore, {
    getItemAsync: mortal(getItemAsync),
    setItemAsync: mortal(setItemAsync),
    deleteItemAsync: mortal(deleteItemAsync),
  })
  store.finish = mortal(finish)
  globalThis.fetch = mortal(fetch)

  return {
    dieAfter: (steps: number) => void (life.left = steps),
    isDead: () => life.left < 0,
    restart: () => void (life = { left: Infinity }),
    close() {
      Object.assign(secureStore, { getItemAsync, setItemAsync, deleteItemAsync })
      store.finish = finish
      globalThis.fetch = fetch
    },
  }
}
