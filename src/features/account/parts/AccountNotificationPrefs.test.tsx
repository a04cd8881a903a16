import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import { retryQueue } from '@/client/retryQueue'
import type { NotificationPreferences } from '@/contract/pushAndRewards'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { ToastContext } from '@/design/toast/useToast'
import { AccountNotificationPrefs } from './AccountNotificationPrefs'

jest.mock('@/client/api')

const mina = { id: 'mina', creatorId: 'c' } as Viewer

beforeEach(() => void jest.mocked(api).mockReset())
afterEach(() => loadClient.clear())

test.each([
  ['whose response was lost once', 1, true, 0, false],
  ['whose response was lost twice', 2, true, 1, false],
  ['that never reached the service', 2, false, 1, true],
])('after a change %s, the switch shows the stored setting', async (_, losses, arrives, toasts, endsOn) => {
  const held: Partial<NotificationPreferences> = { repliesEnabled: true, workCommentsEnabled: true }
  let lost = 0
  jest.mocked(api).mockImplementation(async (_path, { method, body } = {}) => {
    if (method === 'PATCH' && arrives) Object.assign(held, body)
    if (method === 'PATCH' && lost++ < losses) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
    return { ...held }
  })
  const toast = jest.fn()
  render(
    <VordaTestProvider viewer={mina}>
      <ToastContext value={toast}>
        <AccountNotificationPrefs />
      </ToastContext>
    </VordaTestProvider>,
  )
  fireEvent.press(await screen.findByRole('switch', { name: 'Comment replies', checked: true }))
  await waitFor(() => expect(lost).toBe(2))
  await waitFor(() => expect(toast).toHaveBeenCalledTimes(toasts))
  act(() => retryQueue.resume())
  await screen.findByRole('switch', { name: 'Comment replies', checked: endsOn })
})

test.each([
  ['Comment replies', { repliesEnabled: false, workCommentsEnabled: true }],
  ['New comments on my works', { repliesEnabled: true, workCommentsEnabled: false }],
])('the switch "%s" turns off only its own notifications', async (name, settings) => {
  const held: Partial<NotificationPreferences> = { repliesEnabled: true, workCommentsEnabled: true }
  jest.mocked(api).mockImplementation(async (_path, { body } = {}) => ({ ...Object.assign(held, body) }))
  render(
    <VordaTestProvider viewer={mina}>
      <AccountNotificationPrefs />
    </VordaTestProvider>,
  )
  fireEvent.press(await screen.findByRole('switch', { name, checked: true }))
  await screen.findByRole('switch', { name, checked: false })
  await waitFor(() => expect(held).toEqual(settings))
})
