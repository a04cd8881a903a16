import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { NotificationPreferences } from '@/contract/pushAndRewards'
import type { Viewer } from '@/contract/viewer'
import { InVorda } from '@/design/fixtures/InVorda'
import { ToastContext } from '@/design/toast/useToast'
import { AccountNotificationPrefs } from './AccountNotificationPrefs'

jest.mock('@/client/api')

const mina = { id: 'mina', creatorId: 'c' } as Viewer

beforeEach(() => void jest.mocked(api).mockReset())
afterEach(() => loadClient.clear())

test.each([
  ['saved its work stays where it was moved to', 'New comments on my works', true, false, 0],
  ['did nothing goes back, and the viewer hears of it', 'Comment replies', false, true, 1],
])('a switch whose answer is lost by a service that %s', async (_, name, saves, endsOn, toasts) => {
  const held: Partial<NotificationPreferences> = { repliesEnabled: true, workCommentsEnabled: true }
  jest.mocked(api).mockImplementation(async (_path, { method, body } = {}) => {
    if (method !== 'PATCH') return { ...held }
    if (saves) Object.assign(held, body)
    throw new ClientError('NETWORK_ERROR', 'The answer is lost.', 0)
  })
  const toast = jest.fn()
  render(
    <InVorda viewer={mina}>
      <ToastContext value={toast}>
        <AccountNotificationPrefs />
      </ToastContext>
    </InVorda>,
  )
  const moved = await screen.findByRole('switch', { name, checked: true })
  fireEvent.press(moved)
  expect(moved).not.toBeChecked()
  await waitFor(() => expect(api).toHaveBeenCalledTimes(3))
  await waitFor(() => expect(toast).toHaveBeenCalledTimes(toasts))
  screen.getByRole('switch', { name, checked: endsOn })
})
