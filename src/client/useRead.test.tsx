import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { useEffect } from 'react'
import { Text } from 'react-native'
import { appActivity } from '@/platform/appActivity/fake'
import { mina } from './context/fixtures/openApp'
import { loadClient } from './load/loadClient'
import { useWallet } from './reads'
import { useAsk } from './useAsk'
import { useVorda } from './useVorda'
import { VordaProvider } from './VordaProvider'

const wallet = (balance: number) => ({ balance, frozen: false, entries: [] })

/** The service's responses by path. A number is the status of an error. */
const answers = new Map<string, object | number>()
const send = jest.fn(async (url: string, _init: RequestInit) => {
  const answer = answers.get(new URL(url).pathname) ?? 503
  const error = { code: 'REFUSED', message: 'No.' }
  const failed = typeof answer === 'number'
  return new Response(JSON.stringify(failed ? { error } : { data: answer }), {
    status: failed ? answer : 200,
  })
})

beforeEach(() => {
  jest.spyOn(globalThis, 'fetch').mockImplementation(send as typeof fetch)
  answers.set('/api/me', mina)
  answers.set('/api/beta/wallet', wallet(120))
})

afterEach(() => loadClient.clear())

const drawn = jest.fn()
function Wallet() {
  const { viewer: person } = useVorda()
  const { data, error, loading, reload } = useWallet()
  useEffect(() => drawn())
  if (loading) return <Text>Loading</Text>
  return <Text onPress={() => void reload()}>{error ?? `${person?.name} has ${data?.balance}`}</Text>
}

test('a screen does not render again when the viewer returns to the app and the data is unchanged', async () => {
  render(<Wallet />, { wrapper: VordaProvider })
  expect(screen.getByText('Loading')).toBeOnTheScreen()
  expect(await screen.findByText('Mina has 120')).toBeOnTheScreen()

  answers.set('/api/beta/wallet', wallet(90))
  fireEvent.press(screen.getByText('Mina has 120'))
  expect(await screen.findByText('Mina has 90')).toBeOnTheScreen()

  drawn.mockClear()
  send.mockClear()
  await act(async () => appActivity.change(true))
  await waitFor(() => expect(send).toHaveBeenCalledTimes(2))
  await act(() => new Promise(resolve => setTimeout(resolve, 20)))
  expect(drawn).not.toHaveBeenCalled()
})

test('a page sends its requests with the id of the viewer for whom it was rendered', async () => {
  function Page() {
    const ask = useAsk()
    const follow = () =>
      ask<'followCreator'>('/api/me/follows/jun', { body: { followed: true }, ifLost: 'fail' })
    return (
      <>
        <Wallet />
        <Text onPress={() => void follow().catch(() => null)}>Follow</Text>
      </>
    )
  }
  render(<Page />, { wrapper: VordaProvider })
  await screen.findByText(/^Mina has/)
  fireEvent.press(screen.getByText('Follow'))
  const viewerOf = (address: string) => {
    const call = send.mock.calls.find(([url]) => url.endsWith(address))
    return new Headers(call?.[1].headers).get('X-Vorda-Viewer')
  }
  await waitFor(() => expect(viewerOf('/jun')).toBe(mina.id))
  expect(viewerOf('/wallet')).toBe(mina.id)
})

test("requests the service's settings again after they failed to load and another request succeeds", async () => {
  answers.set('/api/config', 503)
  render(<Wallet />, { wrapper: VordaProvider })
  const balance = await screen.findByText('Mina has 120')
  send.mockClear()
  fireEvent.press(balance)
  await waitFor(() =>
    expect(send).toHaveBeenCalledWith(expect.stringContaining('/api/config'), expect.anything()),
  )
})
