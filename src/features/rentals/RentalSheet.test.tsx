import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { useSyncExternalStore } from 'react'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { afterWrite } from '@/client/load/afterWrite'
import { loadClient } from '@/client/load/loadClient'
import { retryQueue } from '@/client/retryQueue'
import type { AttendanceClaim } from '@/contract/attendance'
import type { CoinTopUp } from '@/contract/commerce'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { PageInFrontContext } from '@/design/screen/PageInFrontContext'
import type { Attendance } from '@/features/engagement/useAttendance'
import type { StorePurchaseContext } from '@/features/wallet/StoreProvider'
import { appActivity } from '@/platform/appActivity/fake'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import type { BillingDiagnostic } from '@/rules/wallet/createBillingEvent'
import { takeSupportPrefill } from '@/rules/wallet/supportPrefill'
import { createRentalController } from './parts/createRentalController'
import { rememberKeepWatchingDecided } from './parts/keepWatchingMemory'
import { purchaseOffer } from './purchaseOffer'
import { RentalSheet } from './RentalSheet'

jest.mock('@/client/api')
beforeEach(() => void jest.mocked(api).mockReset())
jest.mock('@/features/engagement/useReloadOnLoginReward', () => ({ useReloadOnLoginReward: () => {} }))

let mockAttendance: Partial<Attendance> = { status: null }
jest.mock('@/features/engagement/useAttendance', () => ({ useAttendance: () => mockAttendance }))
afterEach(() => void (mockAttendance = { status: null }))

let mockStore: Partial<StorePurchaseContext> | null = null
jest.mock('@/features/wallet/StoreProvider', () => ({
  useStore: () => mockStore,
  useConnectedStore: () => mockStore,
}))
afterEach(() => void (mockStore = null))

const target = {
  workId: 'w1',
  workSlug: 'night',
  workTitle: 'Night',
  episodeId: 'e1',
  episodeTitle: 'One',
}
const offer = { id: 'o1', version: 1, coins: 40, unit: 'EPISODE', episodeIds: ['e1'], accessMode: 'RENTAL' }

const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const REFUSED = new ClientError('RATE_LIMITED', 'Later.', 429)

/**
 * `id` is the viewer's. The tests of the question about "Keep watching" have their own viewers, because the
 * phone remembers whom the app has already asked.
 */
function openSheet(payments: PublicConfig['payments'], inFront = true, id = 'mina') {
  const onRented = jest.fn()
  const ignore = () => {}
  const rental = createRentalController({
    viewerId: id,
    onUnlocked: ignore,
    onRented: ({ coins }) => onRented(coins),
    onFailed: ignore,
  })
  rental.watch()
  rental.open(target)
  function Page() {
    const state = useSyncExternalStore(rental.subscribe, rental.get)
    return (
      <PageInFrontContext value={inFront}>
        <RentalSheet rental={rental} state={state} onClose={rental.close} />
      </PageInFrontContext>
    )
  }
  const config = { payments } as PublicConfig
  openPage('/', { pages: { index: Page, '[...page]': () => null }, viewer: { id } as Viewer, config })
  return onRented
}

test('requests the store account and the starter offer at once, without waiting for the price', async () => {
  jest.mocked(api).mockImplementation(() => new Promise(() => {}))
  openSheet('STORE')
  await screen.findByTestId('sheet-loading')
  const first = ['coin-offers', 'wallet', 'coin-packs', 'store-account', 'starter-offer']
  expect(first.filter(part => !asked(part).length)).toEqual([])
})

test('asks about "Keep watching" before the first rental, and then rents the episode', async () => {
  const answers = {
    '/coin-offers': [{ ...offer, available: true }],
    '/wallet': { balance: 100, frozen: false },
    '/coin-packs': [],
    '/purchases': { status: 'PAID', rentalState: 'ACTIVE' },
  }
  mockResponses({ ...answers, '/rental-settings': { skipRentalConfirm: false } })
  const onRented = openSheet('UNAVAILABLE', true, 'ara')
  fireEvent.press(await screen.findByTestId('sheet-rent'))
  const turnOn = await screen.findByTestId('sheet-consent-rent')
  mockResponses({ ...answers, '/rental-settings': { skipRentalConfirm: true } })
  fireEvent.press(turnOn)
  const rent = await screen.findByRole('button', { name: 'Rent this episode for 40 coins' })
  expect(screen.getByText('Balance 100')).toBeOnTheScreen()
  fireEvent.press(rent)
  await waitFor(() => expect(onRented).toHaveBeenCalledWith(40))
  const wishes = asked('/rental-settings').flatMap(([, { body } = {}]) => (body ? [body] : []))
  // The service turns the setting on only if the viewer has agreed to its conditions.
  expect(wishes).toEqual([{ skipRentalConfirm: true, consentVersion: expect.any(String) }])
})

test('asks about "Keep watching" only once, even if the viewer switches it off instead of answering', async () => {
  mockBalance(100, false)
  openSheet('UNAVAILABLE', true, 'sora')
  fireEvent.press(await screen.findByRole('switch', { checked: true, disabled: false }))
  expect(await screen.findByRole('switch', { checked: false })).toBeOnTheScreen()
  screen.unmount()

  const onRented = openSheet('UNAVAILABLE', true, 'sora')
  expect(await screen.findByRole('switch', { checked: false, disabled: false })).toBeOnTheScreen()
  // Until the phone has read the viewer's decision, the sheet would not ask in any case.
  await act(async () => {})
  fireEvent.press(screen.getByTestId('sheet-rent'))
  await waitFor(() => expect(onRented).toHaveBeenCalledWith(40))
})

test('the switch in the rental sheet turns off "Keep watching", or shows why that failed', async () => {
  mockBalance(100)
  const answer = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementation(async (path, call) => {
    if (call?.body) throw REFUSED
    return answer?.(path, call)
  })
  openSheet('UNAVAILABLE')
  fireEvent.press(await screen.findByRole('switch', { checked: true, disabled: false }))
  expect(await screen.findByText(/^Too many/)).toBeOnTheScreen()
  const wishes = asked('/rental-settings').flatMap(([, call]) => call?.body ?? [])
  expect(wishes).toEqual([{ skipRentalConfirm: false }])
})

/** Presses "Turn on" for "Keep watching" as a new viewer. Each request fails with the next of `failures`. */
async function failToTurnOn(viewerId: string, ...failures: ClientError[]) {
  const service = { on: false, writes: 0 }
  const answers: Record<string, unknown> = {
    '/api/beta/works/w1/coin-offers': [{ ...offer, available: true }],
    '/api/beta/wallet': { balance: 100, frozen: false },
    '/api/beta/coin-packs': [],
  }
  jest.mocked(api).mockImplementation(async (path, { body } = {}) => {
    if (path !== '/api/beta/rental-settings') return answers[path]
    if (body) {
      const failure = failures[service.writes++]
      if (failure !== REFUSED) service.on = (body as { skipRentalConfirm: boolean }).skipRentalConfirm
      if (failure) throw failure
    }
    return { skipRentalConfirm: service.on }
  })
  openSheet('UNAVAILABLE', true, viewerId)
  fireEvent.press(await screen.findByTestId('sheet-rent'))
  fireEvent.press(await screen.findByTestId('sheet-consent-rent'))
  expect(screen.getByTestId('sheet-consent-later')).toBeDisabled()
  await screen.findByTestId('sheet-consent-failed')
  return service
}

test.each([
  ['turns it off again when both requests got no response', 'yuna', [LOST, LOST], 3],
  [
    'turns it off again when one request got no response and the retry was refused',
    'noa',
    [LOST, REFUSED],
    3,
  ],
  ['sends nothing when the service refused to turn it on', 'ines', [REFUSED], 1],
])('after "Keep watching" could not be turned on, "Not now" %s', async (_, viewerId, failures, writes) => {
  const service = await failToTurnOn(viewerId, ...failures)
  fireEvent.press(screen.getByTestId('sheet-consent-later'))
  await screen.findByTestId('sheet-rent')
  expect(service).toEqual({ on: false, writes })
  expect(screen.queryByText(/^Too many/)).not.toBeOnTheScreen()
})

test('after a lost response, closes the "Keep watching" question when a reload shows that the setting is on', async () => {
  await failToTurnOn('joon', LOST, LOST)
  act(() => retryQueue.resume())
  await screen.findByTestId('sheet-rent')
  expect(screen.getByRole('switch')).toBeChecked()
})

test('closes the "Keep watching" question when the balance gets too low, and does not reopen it', async () => {
  await rememberKeepWatchingDecided('mina')
  const answers = {
    '/coin-offers': [{ ...offer, available: true }],
    '/rental-settings': { skipRentalConfirm: false },
    '/coin-packs': [],
  }
  mockResponses({ ...answers, '/wallet': { balance: 100, frozen: false } })
  openSheet('UNAVAILABLE')
  fireEvent.press(await screen.findByTestId('sheet-keep-watching'))
  await screen.findByTestId('sheet-consent-rent')
  mockResponses({ ...answers, '/wallet': { balance: 5, frozen: false } })
  void loadClient.refetchQueries()
  await screen.findByText('35 more coins needed')
  mockResponses({ ...answers, '/wallet': { balance: 50, frozen: false } })
  void loadClient.refetchQueries()
  expect(await screen.findByTestId('sheet-rent')).toBeOnTheScreen()
})

test.each([
  [
    'to the age check for an adult episode',
    { reason: ADULT_VERIFICATION_REASON, priceCoins: 40 },
    'sheet-verify-age',
    `/verify-age?intent=rent&next=${encodeURIComponent('/watch/e1')}`,
  ],
  ['to the series for an episode that is not for sale', { reason: null }, 'sheet-to-work', '/work/night'],
])('the rental sheet has a link %s', async (_, access, button, path) => {
  mockResponses({
    '/coin-offers': [],
    '/wallet': { balance: 100, frozen: false },
    '/rental-settings': { skipRentalConfirm: true },
    '/coin-packs': [],
    '/api/works/night': { work: {}, episodes: [{ id: 'e1', access: { state: 'LOCKED', ...access } }] },
  })
  openSheet('UNAVAILABLE')
  fireEvent.press(await screen.findByTestId(button))
  await waitFor(() => expect(currentPath()).toBe(path))
})

test('the legal notice opens from the rental sheet, which then closes', async () => {
  mockBalance(100)
  openSheet('UNAVAILABLE')
  fireEvent.press(await screen.findByText('Legal notice'))
  expect(currentPath()).toBe('/legal')
  const findSheet = () => screen.queryByTestId('sheet-rent', { includeHiddenElements: true })
  await waitFor(() => expect(findSheet()).not.toBeOnTheScreen())
})

test('when no coins can be bought in the app, a pressed pack leads to the coins page with the price', async () => {
  mockResponses({
    '/coin-offers': [{ ...offer, available: true }],
    '/wallet': { balance: 5, frozen: false },
    '/rental-settings': { skipRentalConfirm: true },
    '/coin-packs': [{ id: 'p490', code: 'PACK_490', coins: 490, amountMinor: 499, currency: 'USD' }],
  })
  openSheet('UNAVAILABLE')
  fireEvent.press(await screen.findByTestId('sheet-pack-PACK_490'))
  await waitFor(() => expect(currentPath()).toBe('/coins?need=40&title=One'))
})

test('a support request about paused coins names the episode and its price', async () => {
  mockResponses({
    '/coin-offers': [{ ...offer, available: true }],
    '/wallet': { balance: 100, frozen: true },
    '/rental-settings': { skipRentalConfirm: true },
    '/coin-packs': [],
  })
  openSheet('UNAVAILABLE')
  fireEvent.press(await screen.findByTestId('sheet-paused-support'))
  await waitFor(() => expect(currentPath()).toBe('/support'))
  expect(takeSupportPrefill()).toMatchObject({
    from: 'watch',
    summary: expect.arrayContaining(['Night · One · 40 coins']),
  })
})

test('a support request about an unconfirmed store payment contains its reference', async () => {
  mockStore = {
    connected: true,
    purchaseRequested: true,
    diagnostic: { eventId: 'event-7', stage: 'store_result', result: 'unresolved' } as BillingDiagnostic,
    products: [{ id: 's490', displayPrice: '$4.99', price: 4.99, currency: 'USD' }],
    onCredited: () => () => {},
    loadProducts: async () => {},
  }
  mockResponses({
    '/coin-offers': [{ ...offer, available: true }],
    '/wallet': { balance: 5, frozen: false },
    '/rental-settings': { skipRentalConfirm: true },
    '/coin-packs': [{ id: 'p490', coins: 490, storeProductId: 's490' }],
    '/store-account': { appAccountToken: 'mina' },
    '/starter-offer': { state: 'INELIGIBLE' },
  })
  openSheet('STORE')
  fireEvent.press(await screen.findByTestId('sheet-billing-help-support'))
  await waitFor(() => expect(currentPath()).toBe('/support'))
  expect(takeSupportPrefill()).toMatchObject({
    category: 'PURCHASE',
    from: 'watch',
    summary: expect.arrayContaining(['Reference: event-7']),
  })
})

test('shows packs to a new buyer only after the store has connected and the starter offer has started', async () => {
  const product = { id: 's490', displayPrice: '$4.99', price: 4.99, currency: 'USD' }
  mockStore = { products: [product], onCredited: () => () => {}, loadProducts: async () => {} }
  const answers: Record<string, unknown> = {
    '/api/beta/works/w1/coin-offers': [{ ...offer, available: true }],
    '/api/beta/wallet': { balance: 5, frozen: false },
    '/api/beta/rental-settings': { skipRentalConfirm: true },
    '/api/beta/coin-packs': [{ id: 'p490', code: 'PACK_490', coins: 490, storeProductId: 's490' }],
    '/api/beta/store-account': { appAccountToken: 'account' },
  }
  let begin = (_offer: object) => {}
  const begun = new Promise(resolve => (begin = resolve))
  const unstarted = { state: 'UNSTARTED', packs: [], endsAt: null, serverNow: new Date().toISOString() }
  jest.mocked(api).mockImplementation(async (path, { body } = {}) => {
    if (path.includes('starter-offer')) return body ? begun : unstarted
    return answers[path]
  })
  openSheet('STORE')
  await screen.findByText('35 more coins needed')
  expect(screen.getByText('Checking your starter offer…')).toBeOnTheScreen()

  mockStore = { ...mockStore, connected: true }
  void loadClient.refetchQueries()
  await waitFor(() => expect(asked('starter-offer').some(([, call]) => call?.body)).toBe(true))
  // When the viewer returns to the app, the packs stay hidden, because the starter offer has not started yet.
  await act(async () => appActivity.change(true))
  expect(screen.getByText('Checking your starter offer…')).toBeOnTheScreen()
  begin(unstarted)
  expect(await screen.findByTestId('sheet-pack-PACK_490')).toBeEnabled()
})

test('does not start the limited time of the starter offer while the viewer has enough coins', async () => {
  mockBalance(100)
  openSheet('SIMULATED')
  await screen.findByTestId('sheet-rent')
  const requests = asked('/starter-offer')
  expect(requests).not.toEqual([])
  expect(requests.filter(([, call]) => call?.body)).toEqual([])
})

test('when the response to a rental was lost, pressing "Watch now" shows how many coins the rental cost', async () => {
  let rented = false
  const answers: Record<string, () => unknown> = {
    '/api/beta/works/w1/coin-offers': () => [
      { ...offer, available: !rented, unavailableReason: rented ? 'ALREADY_OWNED' : null },
    ],
    '/api/beta/wallet': () => ({ balance: rented ? 60 : 100, frozen: false }),
    '/api/beta/rental-settings': () => ({ skipRentalConfirm: true }),
    '/api/beta/coin-packs': () => [],
    '/api/works/night?locale=en': () => ({ work: {}, episodes: [] }),
  }
  jest.mocked(api).mockImplementation(async path => {
    if (path !== '/api/beta/purchases') return answers[path]?.()
    rented = true
    throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
  })
  const onRented = openSheet('UNAVAILABLE')
  const rent = await screen.findByTestId('sheet-rent')
  await act(async () => fireEvent.press(rent))
  fireEvent.press(await screen.findByTestId('sheet-watch-now'))
  await waitFor(() => expect(onRented).toHaveBeenCalledWith(40))
})

test('after a payment without a response, "Check again" removes the warning and offers the rental again', async () => {
  mockBalance(100)
  const answer = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementation(async (path, call) => {
    if (path === '/api/beta/purchases') throw LOST
    return answer?.(path, call)
  })
  openSheet('UNAVAILABLE', true, 'iris')
  const rent = await screen.findByTestId('sheet-rent')
  await act(async () => fireEvent.press(rent))
  await screen.findByText('We could not confirm whether coins were charged.')
  fireEvent.press(screen.getByTestId('sheet-recheck'))
  await waitFor(() => expect(screen.queryByTestId('sheet-not-charged')).not.toBeOnTheScreen())
  expect(await screen.findByTestId('sheet-rent')).toBeEnabled()
})

test('rents the episode with coins from a simulated purchase, even when the first balance request fails', async () => {
  const pack = { id: 'p490', code: 'PACK_490', version: 1, coins: 490, amountMinor: 499, currency: 'USD' }
  const order = { ...pack, packId: pack.id, status: 'PAID', isTest: true }
  let balance = 5
  let lost = 0
  const answers: Record<string, () => unknown> = {
    '/api/beta/works/w1/coin-offers': () => [{ ...offer, available: true }],
    '/api/beta/rental-settings': () => ({ skipRentalConfirm: true }),
    '/api/beta/coin-packs': () => [pack],
    '/api/beta/starter-offer?display=bonus-percent': () => ({ state: 'NONE', packs: [] }),
    '/api/beta/purchases': () => ({ status: 'PAID', rentalState: 'ACTIVE' }),
    '/api/beta/wallet'() {
      if (balance > 5 && lost++ === 0) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
      return { balance, frozen: false }
    },
    '/api/beta/top-ups'() {
      balance += 490
      return order
    },
  }
  jest.mocked(api).mockImplementation(async path => answers[path]?.())
  const onRented = openSheet('SIMULATED')
  fireEvent.press(await screen.findByTestId('sheet-pack-PACK_490'))
  expect(await screen.findByText('490 coins added')).toBeTruthy()
  expect(screen.queryByTestId('sheet-pack-PACK_490')).toBeNull()
  act(() => retryQueue.resume())
  await waitFor(() => expect(onRented).toHaveBeenCalledWith(40))
})

test('keeps showing the packs but sells none while the balance reloads after a check-in', async () => {
  const pack = { id: 'p490', code: 'PACK_490', version: 1, coins: 490, amountMinor: 499, currency: 'USD' }
  let count = (_wallet: object) => {}
  const counted = new Promise<object>(resolve => (count = resolve))
  const wallets = [{ balance: 5, frozen: false }]
  const sell = jest.fn()
  const answers: Record<string, () => unknown> = {
    '/api/beta/works/w1/coin-offers': () => [{ ...offer, available: true }],
    '/api/beta/rental-settings': () => ({ skipRentalConfirm: true }),
    '/api/beta/coin-packs': () => [pack],
    '/api/beta/starter-offer?display=bonus-percent': () => ({ state: 'NONE', packs: [] }),
    '/api/beta/wallet': () => wallets.pop() ?? counted,
    '/api/beta/top-ups': sell,
  }
  jest.mocked(api).mockImplementation(async path => answers[path]?.())
  openSheet('SIMULATED')
  await screen.findByText('Balance 5')
  expect(screen.getByTestId('sheet-price')).toHaveTextContent(/40$/)
  expect(screen.getByTestId('sheet-pack-PACK_490')).toHaveTextContent(/Recommended/)
  await act(async () => afterWrite(loadClient, 'POST', '/api/beta/attendance/claims'))
  await waitFor(() => expect(screen.queryByText('Balance 5')).not.toBeOnTheScreen())
  fireEvent.press(screen.getByTestId('sheet-pack-PACK_490'))
  await act(async () => count({ balance: 15, frozen: false }))
  await screen.findByText('Balance 15')
  expect(sell).not.toHaveBeenCalled()
})

/**
 * Mocks a service where the viewer has `balance` coins. To change the balance later, change the returned
 * wallet.
 */
function mockBalance(balance: number, skipRentalConfirm = true) {
  const wallet = { balance, frozen: false }
  const answers: Record<string, () => unknown> = {
    '/api/beta/works/w1/coin-offers': () => [{ ...offer, available: true }],
    '/api/beta/rental-settings': () => ({ skipRentalConfirm }),
    '/api/beta/coin-packs': () => [],
    '/api/beta/wallet': () => ({ ...wallet }),
    '/api/beta/purchases': () => ({ status: 'PAID', rentalState: 'ACTIVE' }),
  }
  jest.mocked(api).mockImplementation(async path => answers[path]?.())
  return wallet
}

test('offers the rental when check-in coins cover the missing amount, and says how many were added', async () => {
  const wallet = mockBalance(30)
  const due = { claimedToday: false, eligible: true, todayCoins: 10 }
  mockAttendance = {
    status: due as Attendance['status'],
    async claim() {
      wallet.balance = 40
      afterWrite(loadClient, 'POST', '/api/beta/attendance/claims')
      return { coins: 10 } as AttendanceClaim
    },
  }
  openSheet('SIMULATED')
  fireEvent.press(await screen.findByTestId('sheet-attendance-claim'))
  await screen.findByTestId('sheet-rent')
  expect(screen.getByText(/10 coins added/)).toBeOnTheScreen()
})

test('after a check-in got no response, removes the error once its coins have arrived', async () => {
  const wallet = mockBalance(5)
  const due = { claimedToday: false, todayCoins: 10 }
  const claim = () => Promise.reject(new ClientError('NETWORK_ERROR', 'Lost.', 0))
  mockAttendance = { status: due as Attendance['status'], claim }
  openSheet('SIMULATED')
  const claimButton = await screen.findByTestId('sheet-attendance-claim')
  expect(screen.getByText("Today's attendance gives 10 coins · still 25 short")).toBeOnTheScreen()
  fireEvent.press(claimButton)
  await screen.findByTestId('sheet-topup-failed')

  wallet.balance = 15
  mockAttendance = { status: { ...due, claimedToday: true } as Attendance['status'], claim }
  await act(async () => afterWrite(loadClient, 'POST', '/api/beta/attendance/claims'))
  await screen.findByText('Balance 15')
  expect(screen.queryByTestId('sheet-topup-failed')).not.toBeOnTheScreen()
})

test('shows the old and the new price in the title when the price rose while the wallet was paused', async () => {
  let refused = false
  const answers: Record<string, () => unknown> = {
    '/api/beta/works/w1/coin-offers': () => [{ ...offer, coins: refused ? 50 : 40, available: true }],
    '/api/beta/wallet': () => ({ balance: 100, frozen: refused }),
    '/api/beta/rental-settings': () => ({ skipRentalConfirm: true }),
    '/api/beta/coin-packs': () => [],
  }
  jest.mocked(api).mockImplementation(async path => {
    if (path !== '/api/beta/purchases') return answers[path]?.()
    refused = true
    throw new ClientError('WALLET_FROZEN', 'Paused.', 409)
  })
  openSheet('UNAVAILABLE')
  const rent = await screen.findByTestId('sheet-rent')
  await act(async () => fireEvent.press(rent))
  expect(await screen.findByText('Rent One · 40 50 coins')).toBeTruthy()
})

test.each([
  ['shows the result itself when no page covers it', true],
  ['leaves the result to the page that covers it', false],
])('when coins were bought, the rental sheet %s', async (_how, inFront) => {
  const clearOrder = jest.fn()
  let credit: Parameters<StorePurchaseContext['onCredited']>[0] = () => {}
  mockStore = {
    clearOrder,
    onCredited(listener) {
      credit = listener
      return () => {}
    },
  }
  jest.mocked(api).mockImplementation(() => new Promise(() => {}))
  openSheet('STORE', inFront)
  await act(async () => void credit({ packId: 'p910', coins: 910 } as CoinTopUp))
  expect(clearOrder).toHaveBeenCalledTimes(inFront ? 1 : 0)
})

test('does not say "No coins were charged" after a payment without a response, even if the sheet cannot load', async () => {
  jest.mocked(api).mockRejectedValue(new ClientError('NETWORK_ERROR', 'Lost.', 0))
  const lost = purchaseOffer('mina', { id: 'o2', version: 1, coins: 40, episodeIds: ['e1'] })
  await expect(lost).rejects.toThrow('AUTO_RENT_UNCONFIRMED')
  openSheet('STORE')
  await screen.findByTestId('sheet-retry')
  expect(screen.queryByText(/No coins were charged/)).toBeNull()
})

test('"Try again" keeps showing the error while it loads, and then offers the rental', async () => {
  jest.mocked(api).mockRejectedValue(new ClientError('NETWORK_ERROR', 'Lost.', 0))
  openSheet('STORE')
  const retry = await screen.findByTestId('sheet-retry')
  mockBalance(100)
  fireEvent.press(retry)
  await waitFor(() => expect(screen.getByTestId('sheet-retry')).toBeBusy())
  expect(await screen.findByTestId('sheet-rent')).toBeOnTheScreen()
})
