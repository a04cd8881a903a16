import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { signOut } from '@/client/auth'
import { measurement } from '@/client/measurement'
import { errorMessage } from '@/copy/errorMessage'
import { openPage } from '@/design/fixtures/openPage'
import { useLeaveGuard } from '@/design/forms/useLeaveGuard'
import { goTo } from '@/design/navigation/goTo'
import { ToastContext } from '@/design/toast/useToast'
import { answerDialogs, asked } from '@/platform/dialogs/fake'
import { useSignOut } from './useSignOut'

jest.mock('@/platform/dialogs', () => jest.requireActual('@/platform/dialogs/fake'))
jest.mock('@/client/auth', () => ({ signOut: jest.fn() }))

const answered = jest.mocked(signOut)

function open() {
  const resetSession = jest.fn()
  const toast = jest.fn()
  let leave = async () => false
  function Button() {
    leave = useSignOut()
    return null
  }
  const Page = () => (
    <ToastContext value={toast}>
      <Button />
    </ToastContext>
  )
  openPage('/', { pages: { index: Page, search: () => null }, actions: { resetSession } })
  return { leave, resetSession, toast }
}

test.each([
  [{ code: 'too_many_requests' }, 'Too many attempts. Wait a moment and try again.'],
  [new TypeError('Network request failed'), "Couldn't reach VORDA. Check your connection and try again."],
  [{}, 'Unable to sign out. Try again.'],
])(
  'a sign-out that fails with %o keeps the viewer signed in, ends the measurement and shows the reason',
  async (error, sentence) => {
    const forgotten = jest.spyOn(measurement, 'invalidateMmpSession')
    answered.mockResolvedValue({ error })
    const { leave, resetSession, toast } = open()
    const failure: unknown = await leave().catch((thrown: unknown) => thrown)
    expect(errorMessage(failure, 'en')).toBe(sentence)
    expect(forgotten).toHaveBeenCalled()
    expect(resetSession).not.toHaveBeenCalled()

    // The page shows the error itself. Only a viewer who has left the page gets a toast.
    expect(toast).not.toHaveBeenCalled()
    const leaving = leave().catch(() => {})
    act(() => goTo('/search'))
    await leaving
    expect(toast).toHaveBeenCalledWith(`Sign out · ${sentence}`)
  },
)

test("resets the app's session after a sign-out", async () => {
  answered.mockResolvedValue({ error: null })
  const { leave, resetSession } = open()
  await leave()
  expect(resetSession).toHaveBeenCalledTimes(1)
})

test('a sign-out with two unsaved forms asks only once, with the more serious of the two warnings', async () => {
  answered.mockClear().mockResolvedValue({ error: null })
  // Discards the input, so that no toast says later that it was kept.
  const onDiscard = jest.fn()
  function Page() {
    useLeaveGuard(true)
    useLeaveGuard(true, { outcome: 'isLost', onDiscard })
    const leave = useSignOut()
    return <Text onPress={() => void leave()}>Sign out</Text>
  }
  openPage('/', { pages: { index: Page } })
  answerDialogs(0)
  fireEvent.press(await screen.findByText('Sign out'))
  await waitFor(() => expect(asked).toHaveLength(1))
  expect(asked[0]?.message).toBe('What you wrote will be lost.')
  expect(answered).not.toHaveBeenCalled()
  expect(onDiscard).not.toHaveBeenCalled()
  answerDialogs(1)
  fireEvent.press(screen.getByText('Sign out'))
  await waitFor(() => expect(answered).toHaveBeenCalledTimes(1))
  expect(onDiscard).toHaveBeenCalled()
})
