import { act, fireEvent, render, screen } from '@testing-library/react-native'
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

test('lists the smallest coin pack first, and buys the one that is pressed', () => {
  const onPick = jest.fn()
  const large = { ...pack, id: 'p910', code: 'PACK_910', coins: 910 }
  const list = (busyId: string | null) => (
    <VordaTestProvider>
      <CoinPackList
        {...listProps}
        packs={[large, pack]}
        starter={{ ...starter, refresh: nothing, retry: nothing }}
        price={() => '$4.99'}
        disabled={false}
        busyId={busyId}
        onPick={onPick}
      />
    </VordaTestProvider>
  )
  render(list(null))
  expect(screen.getAllByRole('button').map(({ props }) => props.testID)).toEqual(['PACK_490', 'PACK_910'])
  fireEvent.press(screen.getByTestId('PACK_490'))
  expect(onPick.mock.calls).toEqual([[pack]])
  screen.rerender(list('p910'))
  expect(screen.getByTestId('PACK_910')).toBeBusy()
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

test('while the starter offer runs, the rental sheet shows its bonus and the time left, and other packs on request', () => {
  jest.useFakeTimers({ now: Date.parse('2026-12-01T10:00:00Z') })
  const offer: StarterOffer = {
    state: 'ACTIVE',
    startedAt: null,
    endsAt: '2026-12-01T10:05:00Z',
    packs: [{ code: pack.code, bonusCoins: 245 }],
    recommendedCode: pack.code,
    serverNow: '2026-12-01T10:00:00Z',
  }
  const onPick = jest.fn()
  render(
    <VordaTestProvider>
      <CoinPackList
        {...listProps}
        inSheet
        packs={[pack, { ...pack, id: 'p910', code: 'PACK_910', coins: 910 }]}
        starter={{ ...starter, offer, open: true, refresh: nothing, retry: nothing }}
        price={() => '$4.99'}
        disabled={false}
        onPick={onPick}
      />
    </VordaTestProvider>,
  )
  expect(screen.getByTestId('PACK_490')).toHaveTextContent(/^735/)
  act(() => jest.advanceTimersByTime(2000))
  expect(screen.getByText('00:04:58 left', { includeHiddenElements: true })).toBeOnTheScreen()
  expect(screen.queryByTestId('PACK_910')).not.toBeOnTheScreen()
  fireEvent.press(screen.getByText('View regular packs'))
  expect(screen.getByTestId('PACK_910')).toBeOnTheScreen()
  fireEvent.press(screen.getByTestId('PACK_490'))
  expect(onPick.mock.calls).toEqual([[pack]])
  jest.useRealTimers()
})

test('when the starter offer could not be loaded, a button loads it again', () => {
  const retry = jest.fn(nothing)
  render(
    <VordaTestProvider>
      <CoinPackList
        {...listProps}
        starter={{ ...starter, error: new Error('Lost.'), refresh: nothing, retry }}
        price={() => '$4.99'}
        disabled={false}
      />
    </VordaTestProvider>,
  )
  fireEvent.press(screen.getByTestId('status-retry'))
  expect(retry).toHaveBeenCalledTimes(1)
})
