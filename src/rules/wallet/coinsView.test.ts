import { coinsView } from './coinsView'
import { storeReadiness } from './storeReadiness'

test('shows an error, not a loading state, when the wallet or the store has failed', () => {
  const loaded = {
    walletLoaded: true,
    packsLoaded: true,
    failed: false,
    config: { payments: 'UNAVAILABLE' },
  } as const
  expect(coinsView({ ...loaded, packsLoaded: false, failed: true, frozen: true })).toBe('error')
  expect(coinsView({ ...loaded, failed: true, frozen: true, config: null })).toBe('paused')
  expect(coinsView({ ...loaded, config: { payments: 'SIMULATED' } })).toBe('ready')
  expect(coinsView(loaded)).toBe('closed')
  expect(coinsView({ ...loaded, config: null })).toBe('error')

  const store = { connected: true, accountLoaded: true, accountFailed: false }
  expect(storeReadiness({ ...store, priced: true, timedOut: false, error: true })).toBe('ready')
  expect(storeReadiness({ ...store, priced: false, timedOut: true, error: false })).toBe('unreachable')
  expect(storeReadiness({ ...store, priced: false, timedOut: false, error: false })).toBe('preparing')
})
