import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { errorMessage } from '@/copy/errorMessage'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { BlockedScreen } from './BlockedScreen'

jest.mock('expo-router', () => ({ usePathname: () => '/blocked-users', useIsFocused: () => true }))
jest.mock('@/client/api')
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const PEOPLE = ['Ada', 'Ben', 'Cho'].map(name => ({ id: name, name }))

/** The error of the next writes. Null when they succeed. */
let failure: ClientError | null

beforeEach(async () => {
  failure = null
  jest.mocked(api).mockReset()
  jest.mocked(api).mockImplementation(async path => {
    if (path.startsWith('/api/beta/blocks')) return { items: PEOPLE, nextOffset: 20 }
    if (failure) throw failure
    return { blocked: false }
  })
  render(
    <VordaTestProvider viewer={{ id: 'v' } as Viewer}>
      <ToastProvider>
        <BlockedScreen />
      </ToastProvider>
    </VordaTestProvider>,
  )
  await screen.findByText('Ada')
})
afterEach(() => loadClient.clear())

const unblock = (place: number) =>
  act(async () => {
    const button = screen.getAllByRole('button', { name: 'Unblock' })[place]
    if (button) fireEvent.press(button)
  })

test('removes an unblocked user from the list, and shows them again after "Undo"', async () => {
  await unblock(2)
  expect(screen.queryByText('Cho')).toBeNull()
  await act(async () => fireEvent.press(screen.getByText('Undo')))
  screen.getByText('Cho')
  const sent = jest.mocked(api).mock.calls.flatMap(([, { body } = {}]) => (body ? [body] : []))
  expect(sent).toEqual([{ blocked: false }, { blocked: true }])
})

test('after an unblock, the next page neither skips nor repeats a user', async () => {
  const people = Array.from({ length: 22 }, (_, place) => ({ id: `p${place}`, name: `Person ${place}` }))
  jest.mocked(api).mockImplementation(async path => {
    if (!path.startsWith('/api/beta/blocks')) return people.shift() && { blocked: false }
    const offset = Number(new URLSearchParams(path.split('?')[1]).get('offset'))
    return {
      items: people.slice(offset, offset + 20),
      nextOffset: offset + 20 < people.length ? offset + 20 : null,
    }
  })
  await act(() => loadClient.refetchQueries())
  await screen.findByText('Person 0')
  await unblock(0)
  await act(() => loadClient.refetchQueries())
  await screen.findByText('Person 20')
  await act(async () => fireEvent.press(screen.getByText('More users you blocked')))
  await screen.findByText('Person 21')
  expect(screen.queryByText('Person 20')).toBeNull()
})

test('the next page of blocked users is complete even if the first page reloads at the same time', async () => {
  const people = Array.from({ length: 25 }, (_, place) => ({ id: `p${place}`, name: `Person ${place}` }))
  let reading = Promise.resolve()
  jest.mocked(api).mockImplementation(async path => {
    if (!path.startsWith('/api/beta/blocks')) return people.shift() && { blocked: false }
    const offset = Number(new URLSearchParams(path.split('?')[1]).get('offset'))
    await reading
    const nextOffset = offset + 20 < people.length ? offset + 20 : null
    return { items: people.slice(offset, offset + 20), nextOffset }
  })
  await act(() => loadClient.refetchQueries())
  await screen.findByText('Person 0')
  let open = () => {}
  reading = new Promise(resolve => (open = resolve))
  await unblock(0)
  await unblock(0)
  // Simulates the refetch that follows every write. It has no response until `open` is called.
  void loadClient.refetchQueries()
  await act(async () => fireEvent.press(screen.getByText('More users you blocked')))
  await act(async () => open())
  await screen.findByText('Person 22')
  const shown = screen.getAllByText(/^Person \d+$/).map(({ props }) => props.children)
  expect(shown).toEqual([20, 21, 22, 23, 24].map(place => `Person ${place}`))
})

test('the error of a failed unblock disappears when a refetch shows that the user was unblocked', async () => {
  failure = new ClientError('NETWORK_ERROR', 'Offline', 0)
  await unblock(0)
  screen.getByText(errorMessage(failure, 'en'))
  expect(screen.getAllByRole('button', { name: 'Unblock' })).toHaveLength(3)

  // The service has unblocked the user, although the response was lost.
  jest.mocked(api).mockResolvedValue({ items: PEOPLE.slice(1), nextOffset: null })
  await act(() => loadClient.refetchQueries())
  const told = errorMessage(failure, 'en')
  await waitFor(() => expect(screen.queryByText(told)).not.toBeOnTheScreen())
})
