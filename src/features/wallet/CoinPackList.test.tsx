import { act, render, screen } from '@testing-library/react-native'
import type { CoinPack } from '@/contract/commerce'
import type { StarterOffer } from '@/contract/starterOffer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { SKELETON_DELAY_MS } from '@/design/skeleton/useAfterDelay'
import { CoinPackList } from './CoinPackList'

const nothing = async () => null
const starter = { offer: null, open: false, loading: false, error: null, settled: true }
const pack = { id: 'p490', code: 'PACK_490', coins: 490, bonusCoins: 0 } as CoinPack

const listProps = {
  statusTestID: 'status',
  packs: [pack],
  testIDPrefix: '',
  busyId: null,
  recommendedPackId: null,
  minimumPackId: null,
  onPick: () => {},
}

test('a coin pack is disabled until it can be bought for the first time, but not during a short pause later', () => {
  jest.useFakeTimers()
  const list = (disabled: boolean) => (
    <VordaTestProvider>
      <CoinPackList
        {...listProps}
        starter={{ ...starter, refresh: nothing, retry: nothing }}
        price={() => '$4.99'}
        disabled={disabled}
      />
    </VordaTestProvider>
  )
  render(list(true))
  const option = screen.getByTestId('PACK_490')
  expect(option).toBeDisabled()
  screen.rerender(list(false))
  expect(option).toBeEnabled()
  screen.rerender(list(true))
  expect(option).toBeEnabled()
  act(() => jest.advanceTimersByTime(SKELETON_DELAY_MS))
  expect(option).toBeDisabled()
  jest.useRealTimers()
})

test('a coin pack shows the sum of its coins and its bonus', () => {
  render(
    <VordaTestProvider>
      <CoinPackList
        {...listProps}
        packs={[{ ...pack, bonusCoins: 49 }]}
        starter={{ ...starter, refresh: nothing, retry: nothing }}
        price={() => '$4.99'}
        disabled={false}
      />
    </VordaTestProvider>,
  )
  expect(screen.getByTestId('PACK_490')).toHaveTextContent(/^539/)
})

test('a pack without a price is disabled, also while the starter offer runs', () => {
  const offer: StarterOffer = {
    state: 'ACTIVE',
    startedAt: null,
    endsAt: null,
    packs: [{ code: pack.code, bonusCoins: 490 }],
    recommendedCode: pack.code,
    serverNow: '2026-12-01T10:00:00Z',
  }
  const list = (open: boolean) => (
    <VordaTestProvider>
      <CoinPackList
        {...listProps}
        starter={{ ...starter, offer, open, refresh: nothing, retry: nothing }}
        price={() => null}
        disabled={false}
      />
    </VordaTestProvider>
  )
  render(list(false))
  expect(screen.getByTestId('PACK_490')).toBeDisabled()
  screen.rerender(list(true))
  expect(screen.getByTestId('starter')).toBeOnTheScreen()
  expect(screen.getByTestId('PACK_490')).toBeDisabled()
})
