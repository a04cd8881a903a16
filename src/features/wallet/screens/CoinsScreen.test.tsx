import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import type { ComponentType } from 'react'
import { ScrollView } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { afterWrite } from '@/client/load/afterWrite'
import { loadClient } from '@/client/load/loadClient'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { unfinishedEpisode } from '@/features/catalog/fixtures/unfinishedEpisode'
import { listedEpisode, workDetail } from '@/features/catalog/fixtures/workDetail'
import { AppFirstLoginRewardProvider } from '@/features/engagement/AppFirstLoginRewardProvider'
import { AttendanceProvider } from '@/features/engagement/AttendanceProvider'
import { attendance, checkIn } from '@/features/engagement/fixtures/attendance'
import { pushPreferences } from '@/features/engagement/fixtures/pushPreferences'
import { PushProvider } from '@/features/engagement/PushProvider'
import { PushSetupProvider } from '@/features/engagement/PushSetupProvider'
import { SupportScreen } from '@/features/support/screens/SupportScreen'
import { appActivity } from '@/platform/appActivity/fake'
import { store } from '@/platform/purchases/fake'
import { push } from '@/platform/push'
import { phone } from '@/platform/push/fake'
import type { CoinTarget } from '@/rules/rentals/coinTarget'
import { StoreProvider } from '../StoreProvider'
import { CoinsScreen } from './CoinsScreen'
import { TopUpReceiptScreen } from './TopUpReceiptScreen'

jest.mock('@/client/api')

beforeEach(() => {
  jest.mocked(api).mockReset()
  store.bought = []
})
afterEach(() => jest.useRealTimers())

const reward = { ...pushPreferences.reward, claimed: true }

const Coins = ({ target = null }: { target?: CoinTarget | null }) => (
  <AppFirstLoginRewardProvider>
    <AttendanceProvider>
      <PushProvider>
        <PushSetupProvider>
          <CoinsScreen target={target} />
        </PushSetupProvider>
      </PushProvider>
    </AttendanceProvider>
  </AppFirstLoginRewardProvider>
)

const answers = {
  '/attendance': attendance,
  '/attendance/claims': checkIn,
  '/push-preferences': pushPreferences,
  '/push-preferences/reward': { claimed: true, balance: 140, reward },
  '/wallet': { balance: 100, frozen: false, entries: [] },
  '/coin-packs': [],
  '/top-ups': [],
  '/purchases': [],
  '/rental-settings': { skipRentalConfirm: false },
  '/library-page': { items: [], total: 0, nextOffset: null },
}

test('opens the phone’s settings after a check-in when the viewer turns on notifications that are blocked there', async () => {
  phone.permission = { status: 'denied', canAskAgain: false }
  const openSettings = jest.spyOn(push, 'openSettings')
  openPage('/coins', {
    pages: { coins: Coins },
    viewer: { id: 'mina' } as Viewer,
    config: { attendance: true, payments: 'TEST' } as PublicConfig,
    answers,
  })
  fireEvent.press(await screen.findByTestId('attendance-claim'))
  // The check-in makes the app reload the balance, which fails here.
  mockResponses({ ...answers, '/wallet': new ClientError('NETWORK_ERROR', '', 0) })
  afterWrite(loadClient, 'POST', '/api/beta/attendance/claims')
  await screen.findByText('10 coins added')
  await screen.findByText('10 coins arrived')
  fireEvent.press(within(screen.getByTestId('attendance-arrival')).getByTestId('push-setup-open'))
  fireEvent.press(await screen.findByTestId('push-setup-confirm-all'))
  fireEvent.press(await screen.findByTestId('push-setup-enable'))
  await waitFor(() => expect(openSettings).toHaveBeenCalledTimes(1))
})

const withStore = (Page: ComponentType) => () => (
  <StoreProvider>
    <Page />
  </StoreProvider>
)

const Receipt = () => <TopUpReceiptScreen id={String(useLocalSearchParams().id)} />
const open = (target: CoinTarget | null, news: object = {}, address = '/coins') => {
  const Page = () => <Coins target={target} />
  openPage(address, {
    pages: { coins: Page, 'top-ups/[id]': Receipt, support: SupportScreen, '[...page]': () => null },
    viewer: { id: 'mina' } as Viewer,
    config: { attendance: true, payments: 'TEST' } as PublicConfig,
    answers: { ...answers, ...news },
  })
}

test('a check-in on the coins page offers to continue the last watched episode, and tells its price', async () => {
  const access = { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: 40 } as const
  open(null, {
    '/library-page': { items: [unfinishedEpisode], total: 1, nextOffset: null },
    '/api/works/': { ...workDetail(0), episodes: [listedEpisode(9, { access })] },
  })
  fireEvent.press(await screen.findByTestId('attendance-claim'))
  // The coins of today, the new balance and the coins of tomorrow.
  expect(await screen.findByTestId('attendance-result')).toHaveTextContent(/\+10.*110.*\+20/)
  expect(screen.getAllByLabelText('Today · 10 · done')).not.toHaveLength(0)
  expect(screen.getByTestId('attendance-done', { includeHiddenElements: true })).toBeOnTheScreen()
  expect(await screen.findByText(/ 40 coins · you can watch it now$/)).toBeOnTheScreen()
  expect(screen.getByText(unfinishedEpisode.work.title)).toBeOnTheScreen()
  fireEvent.press(await screen.findByTestId('attendance-go'))
  await waitFor(() => expect(currentPath()).toBe('/watch/e9'))
})

test('shows on the coins page that a check-in has failed, until it succeeds', async () => {
  open(null, { '/attendance/claims': new ClientError('REQUEST_FAILED', '', 503) })
  const button = await screen.findByTestId('attendance-claim')
  fireEvent.press(button)
  const failed = /^The service is unavailable/
  await screen.findByText(failed)
  await waitFor(() => expect(button).toBeEnabled())
  mockResponses(answers)
  fireEvent.press(button)
  await waitFor(() => expect(screen.queryByText(failed)).not.toBeOnTheScreen())
  expect(await screen.findByTestId('attendance-result')).toBeOnTheScreen()
})

test('"Done" closes the sheet about a check-in, and the page offers coins for choosing notifications until the viewer has chosen', async () => {
  open(null)
  fireEvent.press(await screen.findByTestId('attendance-claim'))
  fireEvent.press(await screen.findByTestId('attendance-close'))
  await waitFor(() => expect(screen.queryByTestId('attendance-result')).not.toBeOnTheScreen())
  const nudge = () => screen.queryByTestId('push-setup-nudge', { includeHiddenElements: true })
  expect(nudge()).toBeOnTheScreen()
  fireEvent.press(screen.getByTestId('push-setup-open'))
  const completedAt = '2026-12-23T10:00:00Z'
  mockResponses({ ...answers, '/push-preferences': { ...pushPreferences, completedAt } })
  fireEvent.press(await screen.findByTestId('push-setup-confirm-all'))
  await waitFor(() => expect(nudge()).not.toBeOnTheScreen())
})

test('after a check-in that brings the coins for an episode, a button returns to that episode', async () => {
  open({ coins: checkIn.balance, title: 'Episode 4' }, {}, '/watch/e4')
  act(() => router.push('/coins'))
  fireEvent.press(await screen.findByTestId('attendance-claim'))
  fireEvent.press(await screen.findByRole('button', { name: 'Continue Episode 4' }))
  await waitFor(() => expect(currentPath()).toBe('/watch/e4'))
})

test('shows the balance, but no coin packs, while the check-in card is still loading', async () => {
  open(null, { '/attendance': undefined })
  expect(within(await screen.findByTestId('coin-balance')).getByText('100')).toBeOnTheScreen()
  expect(screen.queryByTestId('coins-tab-charge')).not.toBeOnTheScreen()
})

test('"Try again" on the coins page loads a balance that had failed to load', async () => {
  open(null, { '/wallet': new ClientError('REQUEST_FAILED', '', 503) })
  const retry = await screen.findByTestId('coins-retry')
  mockResponses(answers)
  fireEvent.press(retry)
  await waitFor(() => expect(within(screen.getByTestId('coin-balance')).getByText('100')).toBeOnTheScreen())
})

test('a button loads the balance that could not be loaded after a check-in, and the coin packs with it', async () => {
  const pack = { id: 'p490', code: 'PACK_490', coins: 490, amountMinor: 499, currency: 'USD' }
  const news = { '/coin-packs': [pack], '/starter-offer': { state: 'NONE', packs: [] } }
  open(null, news)
  await screen.findByTestId('topup-PACK_490')
  mockResponses({ ...answers, ...news, '/wallet': new ClientError('REQUEST_FAILED', '', 503) })
  afterWrite(loadClient, 'POST', '/api/beta/attendance/claims')
  const retry = await screen.findByTestId('coins-balance-unread-retry')
  expect(screen.queryByTestId('topup-PACK_490')).not.toBeOnTheScreen()
  mockResponses({ ...answers, ...news })
  fireEvent.press(retry)
  expect(await screen.findByTestId('topup-PACK_490')).toBeOnTheScreen()
})

test('the balance card shows the free coins that expire first, and leads to the rented episodes', async () => {
  const DAY_MS = 24 * 3_600_000
  const rental = { rentalState: 'ACTIVE', createdAt: null, startedAt: null }
  const inDays = (days: number) => new Date(Date.now() + days * DAY_MS).toISOString()
  open(null, {
    '/wallet': {
      balance: 100,
      frozen: false,
      entries: [],
      rewardBalance: 30,
      rewardLots: [
        { coins: 20, expiresAt: '2027-03-09T15:00:00Z' },
        { coins: 10, expiresAt: '2027-03-04T15:00:00Z' },
      ],
    },
    '/purchases': [
      { ...rental, expiresAt: inDays(30) },
      { ...rental, expiresAt: inDays(3) },
    ],
  })
  const card = within(await screen.findByTestId('coin-balance'))
  expect(card.getByText('Free coins 30')).toBeOnTheScreen()
  expect(card.getByText(/Mar.4$/)).toBeOnTheScreen()
  expect(await card.findByText('2 rented · soonest ends in 3 days')).toBeOnTheScreen()
  fireEvent.press(card.getByTestId('coin-rentals-view'))
  expect(currentPath()).toBe('/library')
})

test('a support request from the receipt of a payment names that payment', async () => {
  const topUp = {
    id: 't1',
    coins: 490,
    status: 'PAID',
    createdAt: '2026-12-24T10:00:00Z',
    checkoutId: 'GPA.7',
    charged: { amountMinor: 499, currency: 'USD' },
  }
  const entry = { id: 'n1', kind: 'TOPUP', delta: 490, balanceAfter: 590, createdAt: topUp.createdAt }
  open(null, {
    '/wallet': { balance: 590, frozen: false, entries: [entry] },
    '/top-ups': [topUp, ...['t2', 't3'].map(id => ({ ...topUp, id, status: 'PENDING' }))],
    '/top-ups/t1': topUp,
    '/api/support': { cases: [], articles: [] },
  })
  fireEvent.press(await screen.findByTestId('coins-tab-history'))
  expect(await screen.findByText('+490')).toBeOnTheScreen()
  expect(screen.getByText(/Balance 590$/)).toBeOnTheScreen()
  expect(screen.getByText('2 still processing')).toBeOnTheScreen()
  expect(screen.getByTestId('top-up-t2')).toHaveTextContent(/Processing.*\$4\.99/)
  fireEvent.press(await screen.findByTestId('top-up-t1'))
  fireEvent.press(await screen.findByTestId('top-up-support'))
  expect(await screen.findByText(/GPA\.7/)).toBeOnTheScreen()
  expect(currentPath()).toBe('/support')
})

test('pressing "Ask before each purchase" on the coins page turns off renting without confirmation', async () => {
  open(null, { '/rental-settings': { skipRentalConfirm: true } })
  fireEvent.press(await screen.findByText('Ask before each purchase'))
  const wishes = () => asked('/rental-settings').flatMap(([, { body } = {}]) => (body ? [body] : []))
  await waitFor(() => expect(wishes()).toEqual([{ skipRentalConfirm: false }]))
})

test('"Not now" turns "Keep watching" off again when the request to turn it on got no response', async () => {
  open(null)
  fireEvent.press(await screen.findByText('Keep watching without interruptions'))
  mockResponses({ ...answers, '/rental-settings': new ClientError('NETWORK_ERROR', '', 0) })
  fireEvent.press(screen.getByTestId('rental-confirm-turn-on'))
  await waitFor(() => expect(screen.getByTestId('rental-confirm-not-now')).toBeEnabled())
  expect(screen.getByText('The service is unavailable. Please try again.')).toBeOnTheScreen()
  mockResponses({ ...answers, '/rental-settings': { skipRentalConfirm: false } })
  fireEvent.press(screen.getByTestId('rental-confirm-not-now'))
  await waitFor(() => expect(screen.queryByTestId('rental-confirm-not-now')).not.toBeOnTheScreen())
  const wishes = asked('/rental-settings').flatMap(([, call]) => call?.body ?? [])
  expect(wishes.at(-1)).toEqual({ skipRentalConfirm: false })
})

test.each([
  ['returns to the episode that needs them', 'store-topup-continue', '/watch/e4'],
  ['opens the receipt', 'store-topup-view-receipt', '/top-ups/t1'],
])('after enough coins were bought, a button %s', async (_where, button, path) => {
  const packs = [490, 1470].map(coins => ({
    id: `p${coins}`,
    code: `PACK_${coins}`,
    coins,
    amountMinor: 499,
    currency: 'USD',
  }))
  const news = { '/coin-packs': packs, '/starter-offer': { state: 'NONE', packs: [] } }
  open({ coins: 500, title: 'Episode 4' }, news, '/watch/e4')
  act(() => router.push('/coins'))
  expect(await screen.findByTestId('topup-PACK_490')).toHaveTextContent(/Just what you need/)
  const target = within(screen.getByTestId('coin-target'))
  expect(target.getByText('Episode 4')).toBeOnTheScreen()
  expect(target.getByText('500 coins needed · 400 more to go')).toBeOnTheScreen()
  const topUp = { id: 't1', coins: 490, status: 'PAID', isTest: true, createdAt: '2026-12-24T10:00:00Z' }
  const wallet = { balance: 590, frozen: false, entries: [] }
  mockResponses({ ...answers, ...news, '/top-ups': topUp, '/top-ups/t1': topUp, '/wallet': wallet })
  fireEvent.press(screen.getByTestId('topup-PACK_490'))
  afterWrite(loadClient, 'POST', '/api/beta/top-ups')
  const pressed = await screen.findByTestId(button)
  expect(within(screen.getByTestId('store-topup-receipt')).getByText('590')).toBeOnTheScreen()
  fireEvent.press(pressed)
  await waitFor(() => expect(currentPath()).toBe(path))
  expect(asked('/top-ups').flatMap(([, call]) => call?.body ?? [])).toMatchObject([{ packId: 'p490' }])
})

const starterOffer = {
  state: 'ACTIVE',
  packs: [{ code: 'PACK_490', bonusCoins: 245 }],
  endsAt: new Date(Date.now() + 3_600_000).toISOString(),
  serverNow: new Date().toISOString(),
}

test('buys nothing when the starter offer has ended since the page loaded it, and says why', async () => {
  const product = { id: 's490', displayPrice: '$4.99', price: 4.99, currency: 'USD' }
  store.products = [product]
  const pack = { id: 'p490', code: 'PACK_490', coins: 490, storeProductId: product.id }
  const news = { ...answers, '/coin-packs': [pack], '/store-account': { appAccountToken: 'mina' } }
  openPage('/coins', {
    pages: { coins: withStore(Coins) },
    viewer: { id: 'mina' } as Viewer,
    config: { payments: 'STORE' } as PublicConfig,
    answers: { ...news, '/starter-offer': starterOffer },
  })
  await waitFor(() => expect(store.events).not.toBeNull())
  await act(async () => store.events?.onConnected())
  const option = await screen.findByRole('button', { name: /735 coins/, disabled: false })
  mockResponses({ ...news, '/starter-offer': { ...starterOffer, state: 'EXPIRED' } })
  fireEvent.press(option)
  expect(await screen.findByText(/^Your starter offer changed/)).toBeOnTheScreen()
  expect(store.bought).toEqual([])
})

test('does not buy a second pack while the page still shows the result of the last payment', async () => {
  const pack = { id: 'p490', code: 'PACK_490', version: 1, coins: 490, amountMinor: 499, currency: 'USD' }
  open(null, {
    '/coin-packs': [pack],
    '/starter-offer': { state: 'NONE', packs: [] },
    '/top-ups': { ...pack, status: 'PAID' },
  })
  const option = await screen.findByTestId('topup-PACK_490')
  fireEvent.press(option)
  await screen.findByText('490 coins added')
  fireEvent.press(option)
  await waitFor(() => expect(screen.queryByText('490 coins added')).not.toBeOnTheScreen())
  expect(asked('/top-ups').filter(([, call]) => call?.body)).toHaveLength(1)
})

test('the result of a store payment closes by itself, and the pack can then be bought again, without the starter bonus', async () => {
  const productId = 'com.zanto.vorda.coins.490'
  store.products = [{ id: productId, displayPrice: '$4.99', price: 4.99, currency: 'USD' }]
  const pack = { id: 'p490', code: 'PACK_490', coins: 490, storeProductId: productId }
  const news = {
    ...answers,
    '/coin-packs': [pack],
    '/store-account': { appAccountToken: 'mina' },
    '/store-purchases': { ...pack, coins: 735, status: 'PAID' },
  }
  openPage('/coins', {
    pages: { coins: withStore(Coins) },
    viewer: { id: 'mina' } as Viewer,
    config: { payments: 'STORE' } as PublicConfig,
    answers: { ...news, '/starter-offer': starterOffer },
  })
  await waitFor(() => expect(store.events).not.toBeNull())
  await act(async () => store.events?.onConnected())
  fireEvent.press(await screen.findByRole('button', { name: /735 coins/, disabled: false }))
  await waitFor(() => expect(store.bought).toHaveLength(1))
  mockResponses({ ...news, '/starter-offer': { state: 'NONE', packs: [] } })
  await act(async () =>
    store.events?.onPurchase({ id: 'a', productId, purchaseToken: 'receipt', purchaseState: 'purchased' }),
  )
  await screen.findByText('735 coins added')
  await waitFor(() => expect(screen.queryByText('735 coins added')).not.toBeOnTheScreen())
  expect(await screen.findByRole('button', { name: /490 coins/, disabled: false })).toBeOnTheScreen()
})

test.each<[string, string, () => Promise<unknown>]>([
  ['within a minute after its start', '/', () => jest.advanceTimersByTimeAsync(60_000)],
  ['when the viewer returns', '/coins', async () => appActivity.change(true)],
  [
    'when "Restore purchases" is pressed',
    '/coins',
    async () => fireEvent.press(screen.getByText('Restore purchases')),
  ],
])('%s, the app adds the coins of a payment that the store has not reported', async (_when, path, search) => {
  jest.useFakeTimers()
  openPage(path, {
    pages: { index: withStore(() => null), coins: withStore(Coins) },
    viewer: { id: 'mina' } as Viewer,
    config: { payments: 'STORE' } as PublicConfig,
    answers: { ...answers, '/store-purchases': { status: 'PAID' } },
  })
  if (path === '/coins') await screen.findByText('Restore purchases')
  const connect = () => act(async () => store.events?.onConnected())
  await connect()
  const productId = 'com.zanto.vorda.coins.490'
  store.unfinished = [{ id: 'a', productId, purchaseToken: 'receipt', purchaseState: 'purchased' }]
  await act(search)
  // On other pages than the coins page, the app has only now opened the store.
  await connect()
  // The app completes a purchase in the store only after the service has added its coins.
  await waitFor(() => expect(store.unfinished).toEqual([]))
})

test('the back button on the coins page returns to the Thanks that needs the coins', async () => {
  open({ coins: 50, title: 'Engine Room', thanksEpisodeId: 'e4' })
  fireEvent.press(await screen.findByTestId('coin-target-back'))
  expect(currentPath()).toBe('/watch/e4?thanks=1')
})

test('the back button on the coins page returns to the episode that needs the coins', async () => {
  open({ coins: 50, title: 'Episode 4' }, {}, '/watch/e4')
  act(() => router.push('/coins'))
  fireEvent.press(await screen.findByTestId('coin-target-back'))
  expect(currentPath()).toBe('/watch/e4')
})

test('a long coin history continues whenever its end is near, and the receipts follow its last entry', async () => {
  const entries = Array.from({ length: 100 }, (_, index) => ({
    id: `e${index}`,
    kind: 'PURCHASE',
    delta: -40,
    balanceAfter: index,
    createdAt: '2026-05-01T10:00:00.000Z',
  }))
  open(null, { '/wallet': { balance: 100, frozen: false, entries } })
  fireEvent.press(await screen.findByTestId('coins-tab-history'))
  const steps: [entries: number, hasReceipts: boolean][] = []
  for (let step = 0; step < 3; step++) {
    const shownEntries = await screen.findAllByText(/2026.* · /)
    steps.push([shownEntries.length, screen.queryByTestId('coins-library') !== null])
    // A page that is shorter than the window is at its end.
    fireEvent(screen.getByTestId('coins-scroll'), 'layout', { nativeEvent: { layout: { height: 800 } } })
    fireEvent(screen.getByTestId('coins-scroll'), 'contentSizeChange', 390, 700)
  }
  expect(steps).toEqual([
    [40, false],
    [80, false],
    [100, true],
  ])
  fireEvent.press(screen.getByTestId('coins-library'))
  expect(currentPath()).toBe('/library')
})

test('the coins page scrolls to the packs for a purchase, but not back to them while the history grows', async () => {
  const scrollTo = jest.mocked(ScrollView.prototype.scrollTo)
  open({ coins: 500, title: null })
  fireEvent(await screen.findByTestId('coin-balance'), 'layout', {
    nativeEvent: { layout: { y: 0, height: 300 } },
  })
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 300, animated: false })
  // Sends no touch events, like a screen reader, a keyboard or a mouse.
  fireEvent.press(screen.getByTestId('coins-tab-history'))
  await screen.findByTestId('coins-history')
  scrollTo.mockClear()
  fireEvent(screen.getByTestId('coins-scroll'), 'contentSizeChange', 390, 5000)
  expect(scrollTo).not.toHaveBeenCalled()
})
