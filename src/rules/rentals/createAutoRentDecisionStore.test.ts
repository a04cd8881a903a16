import { createAutoRentDecisionStore } from './createAutoRentDecisionStore'

test('asks each viewer about "Keep watching" only once, and does not ask at all when the storage fails', async () => {
  const stored = new Map<string, string>()
  const memory = createAutoRentDecisionStore({
    getItemAsync: async key => stored.get(key) ?? null,
    setItemAsync: async (key, value) => void stored.set(key, value),
  })
  expect(await memory.keepWatchingDecided('a/b c')).toBe(false)
  await memory.rememberKeepWatchingDecided('a/b c')
  expect(await memory.keepWatchingDecided('a/b c')).toBe(true)
  expect([...stored]).toEqual([['vorda.keep-watching-decided.a_b_c', '1']])

  const fails = () => Promise.reject(new Error('no store'))
  const broken = createAutoRentDecisionStore({ getItemAsync: fails, setItemAsync: fails })
  expect(await broken.keepWatchingDecided('mina')).toBe(true)
  await broken.rememberKeepWatchingDecided('mina')
})
