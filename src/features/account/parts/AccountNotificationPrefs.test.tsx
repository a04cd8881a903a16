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
  ['saved its work', 'New comments on my works', true, 0, 3, false, 0],
  ['did nothing', 'Comment replies', false, 0, 4, true, 1],
  ['saved its work and then is away for a while', 'Comment replies', true, 2, 5, false, 1],
])(
  'a switch stands as the service holds it, which %s without an answer',
  async (_, name, saves, away, calls, endsOn, toasts) => {
    const held: Partial<NotificationPreferences> = { repliesEnabled: true, workCommentsEnabled: true }
    let looksToLose = 0
    jest.mocked(api).mockImplementation(async (_path, { method, body } = {}) => {
      if (method !== 'PATCH' && looksToLose-- <= 0) return { ...held }
      if (method === 'PATCH') looksToLose = away
      if (method === 'PATCH' && saves) Object.assign(held, body)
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
    await waitFor(() => expect(api).toHaveBeenCalledTimes(calls))
    await waitFor(() => expect(toast).toHaveBeenCalledTimes(toasts))
    await screen.findByRole('switch', { name, checked: endsOn })
  },
)
