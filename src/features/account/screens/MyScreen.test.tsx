import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { signOut } from '@/client/auth'
import type { Viewer } from '@/contract/viewer'
import { openPage, currentPath } from '@/design/fixtures/openPage'
import { goTo } from '@/design/navigation/goTo'
import { AttendanceProvider } from '@/features/engagement/AttendanceProvider'
import { MyScreen } from './MyScreen'

jest.mock('@/client/api')
jest.mock('@/client/auth', () => ({ signOut: jest.fn() }))

const mina = { id: 'mina', name: 'Mina', email: 'mina@vorda.example' } as Viewer

const My = () => (
  <AttendanceProvider>
    <MyScreen />
  </AttendanceProvider>
)

test('opens the home page after signing out, or shows an error if signing out fails', async () => {
  const pages = { my: My, '(consumer)/index': () => null }
  openPage('/my', { pages, viewer: mina, answers: {} })
  const leave = await screen.findByTestId('my-sign-out')
  jest.mocked(signOut).mockResolvedValueOnce({ error: {} }).mockResolvedValueOnce({ error: null })
  fireEvent.press(leave)
  await screen.findByText('Unable to sign out. Try again.')
  expect(currentPath()).toBe('/my')
  fireEvent.press(leave)
  await waitFor(() => expect(currentPath()).toBe('/'))
})

test.each([
  ['Settings', '/account'],
  ['My channel', '/account/channels'],
])('"%s" in the account menu opens %s', async (name, path) => {
  openPage('/my', { pages: { my: My, '[...page]': () => null }, viewer: mina, answers: {} })
  fireEvent.press(await screen.findByText(name))
  expect(currentPath()).toBe(path)
})

test.each([[['/coins', '/my']], [['/', '/coins', '/my']], [['/coins', '/', '/my']]])(
  "after signing out, the viewer can't go back from the home page to the pages opened before: %s",
  async ([first = '', ...next]) => {
    const pages = { my: My, coins: () => null, '(consumer)/index': () => null }
    openPage(first, { pages, viewer: mina, answers: {} })
    for (const page of next) act(() => goTo(page))
    jest.mocked(signOut).mockResolvedValueOnce({ error: null })
    fireEvent.press(await screen.findByTestId('my-sign-out'))
    await waitFor(() => expect(currentPath()).toBe('/'))
    expect(router.canGoBack()).toBe(false)
  },
)
