import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router, useIsFocused } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { PageInFrontContext } from '@/design/screen/PageInFrontContext'
import { ToastContext } from '@/design/toast/useToast'
import { OffersScreen } from './OffersScreen'

jest.mock('@/client/api')
beforeEach(() => void jest.mocked(api).mockReset())

const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const offer = {
  id: 'o1',
  version: 1,
  coins: 40,
  unit: 'EPISODE',
  episodeIds: ['e1'],
  accessMode: 'RENTAL',
  accessDurationDays: 30,
}
const detail = { work: { id: 'w1', title: 'Night' }, episodes: [{ id: 'e1', number: 1, title: 'One' }] }

/** Opens the offer of an episode. `purchase` mocks the service's response to a payment. */
function openOffers(
  purchase: () => unknown,
  skipRentalConfirm = true,
  balance = 100,
  settings = (): unknown => ({ skipRentalConfirm }),
  toast: (text: unknown) => void = () => {},
) {
  let rented = false
  let { coins } = offer
  const answers: Record<string, () => unknown> = {
    '/api/works/night?locale=en': () => detail,
    '/api/beta/works/w1/coin-offers': () => [
      { ...offer, coins, available: !rented, unavailableReason: rented ? 'ALREADY_OWNED' : null },
    ],
    '/api/beta/wallet': () => ({ balance: rented ? balance - 40 : balance, frozen: false }),
    '/api/beta/rental-settings': settings,
    '/api/beta/thanks-policy': () => null,
    '/api/beta/purchases': purchase,
  }
  jest.mocked(api).mockImplementation(async path => answers[path]?.())
  const Page = () => (
    <ToastContext value={toast}>
      <PageInFrontContext value={useIsFocused()}>
        <OffersScreen slug="night" episodeId={null} />
      </PageInFrontContext>
    </ToastContext>
  )
  const pages = { index: Page, 'purchases/[id]': () => null, coins: () => null, 'watch/[id]': () => null }
  openPage('/', { pages, viewer: { id: 'mina' } as Viewer })
  return { rent: () => void (rented = true), raise: (price: number) => void (coins = price) }
}
const buy = async () => {
  const button = await screen.findByTestId('buy-o1')
  await act(async () => fireEvent.press(button))
}

test.each([
  ['the new balance if it had succeeded', true, 'Balance: 60 coins', false],
  ['a warning that coins may have been charged if it had failed', false, 'Balance: 100 coins', true],
])('after a rental got no response, shows %s', async (_how, arrives, balance, doubtful) => {
  const service = openOffers(() => {
    if (arrives) service.rent()
    throw LOST
  })
  await buy()
  await screen.findByText(balance)
  expect(screen.queryAllByText('We could not confirm whether coins were charged.')).toHaveLength(
    doubtful ? 1 : 0,
  )
})

test('turning on "Keep watching" in the confirmation also rents the episode and opens the receipt', async () => {
  openOffers(() => ({ id: 'p1', status: 'PAID', rentalState: 'ACTIVE', coins: 40 }), false)
  await buy()
  fireEvent.press(screen.getByTestId('keep-watching-o1'))
  fireEvent.press(screen.getByTestId('buy-skip-o1'))
  await waitFor(() => expect(currentPath()).toBe('/purchases/p1'))
  const wishes = asked('/rental-settings').flatMap(([, { body } = {}]) => (body ? [body] : []))
  expect(wishes).toEqual([expect.objectContaining({ skipRentalConfirm: true })])
})

test('after a lost response to turning on "Keep watching", "Not now" turns it off and buys nothing', async () => {
  const purchase = jest.fn()
  const settings = jest.fn((): unknown => ({ skipRentalConfirm: false }))
  openOffers(purchase, false, 100, settings)
  await buy()
  fireEvent.press(screen.getByTestId('keep-watching-o1'))
  settings.mockImplementation(() => {
    throw LOST
  })
  fireEvent.press(screen.getByTestId('buy-skip-o1'))
  expect(screen.getByTestId('keep-watching-later-o1')).toBeDisabled()
  await waitFor(() => expect(screen.getByTestId('keep-watching-later-o1')).toBeEnabled())
  settings.mockReturnValue({ skipRentalConfirm: false })
  fireEvent.press(screen.getByTestId('keep-watching-later-o1'))
  await screen.findByTestId('keep-watching-o1')
  const wishes = asked('/rental-settings').flatMap(([, call]) => call?.body ?? [])
  expect(wishes.at(-1)).toEqual({ skipRentalConfirm: false })
  expect(purchase).not.toHaveBeenCalled()
})

test.each([
  ['succeeds', { id: 'p1', status: 'PAID', rentalState: 'ACTIVE', coins: 40 }, /^Night · 40 coins charged/],
  ['fails', new ClientError('OFFER_CHANGED', '', 409), 'Night · No coins were charged.'],
])('when a rental %s after the viewer has left the page, a toast says so', async (_end, result, text) => {
  let answer = () => {}
  const answered = new Promise<void>(resolve => (answer = resolve))
  const toast = jest.fn()
  const purchase = async () => {
    await answered
    if (result instanceof Error) throw result
    return result
  }
  openOffers(purchase, true, 100, undefined, toast)
  await buy()
  await act(async () => router.push('/coins'))
  await act(async () => answer())
  await waitFor(() => expect(toast.mock.calls).toEqual([[expect.stringMatching(text)]]))
  expect(currentPath()).toBe('/coins')
})

test('an episode that the viewer has already rented can be watched, but not rented again', async () => {
  openOffers(() => null).rent()
  const watch = await screen.findByText('Watch now')
  expect(screen.queryByTestId('buy-o1')).not.toBeOnTheScreen()
  fireEvent.press(watch)
  expect(currentPath()).toBe('/watch/e1')
})

test('asks for a new confirmation when the price rises before the second press', async () => {
  const purchase = jest.fn()
  const service = openOffers(purchase, false)
  await buy()
  screen.getByText(/for 40 coins\?$/)
  service.raise(60)
  void loadClient.refetchQueries()
  await screen.findByText('Rent · 60 coins')
  await buy()
  screen.getByText(/for 60 coins\?$/)
  expect(purchase).not.toHaveBeenCalled()
})

test('offers the rental, with its period, to a viewer who has exactly enough coins', async () => {
  openOffers(() => null, true, offer.coins)
  expect(await screen.findByTestId('buy-o1')).toBeEnabled()
  expect(screen.getByText(/Watch for 30 days from rental/)).toBeOnTheScreen()
})

test('links to the coins page with the episode’s price when the viewer has too few coins', async () => {
  openOffers(() => null, true, 30)
  fireEvent.press(await screen.findByText(/^Not enough coins/))
  expect(currentPath()).toMatch(/^\/coins\?need=40&title=/)
})
