import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { ChannelMember } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { ToastContext } from '@/design/toast/useToast'
import { ChannelTeam } from './ChannelTeam'

jest.mock('@/client/api')

test('resends an invitation after a lost response, and shows an error when the service refuses one', async () => {
  const team: ChannelMember[] = [{ userId: 'jun', name: 'Jun', role: 'OWNER' }]
  jest.mocked(api).mockImplementation(async (_path, { method, body } = {}) => {
    if (method !== 'POST') return [...team]
    if (!JSON.stringify(body).includes('mina@')) throw new ClientError('CHANNEL_MEMBER_UNAVAILABLE', '', 409)
    if (team.push({ userId: 'mina', name: 'Mina', role: 'EDITOR' }) > 2) return team.pop()
    throw new ClientError('NETWORK_ERROR', '', 0)
  })
  const Team = () => <ChannelTeam channelId="c1" reload={async () => {}} />
  openPage('/', { pages: { index: Team }, viewer: { id: 'jun' } as Viewer })

  const invite = (email: string) => {
    fireEvent.changeText(screen.getByLabelText('Member email'), email)
    fireEvent.press(screen.getByText('Add team member'))
  }
  await screen.findByText('Jun')
  invite('mina@vorda.example')
  await screen.findByText('Mina')
  expect(screen.queryByRole('alert')).toBeNull()
  await waitFor(() => expect(screen.getByLabelText('Member email')).toHaveProp('value', ''))

  invite('nobody@vorda.example')
  await screen.findByRole('alert')
  expect(screen.getByLabelText('Member email')).toHaveProp('value', 'nobody@vorda.example')
})

test('keeps an email address that the viewer types while another invitation is being sent', async () => {
  const service = { isAnswering: () => {} }
  jest.mocked(api).mockImplementation(async (_path, { body } = {}) => {
    if (JSON.stringify(body)?.includes('mina@')) {
      await new Promise<void>(resolve => (service.isAnswering = resolve))
      return { ok: true }
    }
    return [{ userId: 'jun', name: 'Jun', role: 'OWNER' }]
  })
  const reload = jest.fn(async () => {})
  const Team = () => <ChannelTeam channelId="c1" reload={reload} />
  openPage('/', { pages: { index: Team }, viewer: { id: 'jun' } as Viewer })
  await screen.findByText('Jun')

  const email = screen.getByLabelText('Member email')
  fireEvent.changeText(email, 'mina@vorda.example')
  fireEvent.press(screen.getByText('Add team member'))
  fireEvent.changeText(email, 'ara@vorda.example')
  service.isAnswering()
  await waitFor(() => expect(reload).toHaveBeenCalledTimes(1))
  expect(email).toHaveProp('value', 'ara@vorda.example')
})

test('shows a toast when removing a member fails after the viewer has left the page', async () => {
  let refuse = () => {}
  jest.mocked(api).mockImplementation(async (_path, { method } = {}) => {
    if (method !== 'POST') return [{ userId: 'mina', name: 'Mina', role: 'EDITOR' }]
    return new Promise((_, reject) => (refuse = () => reject(new ClientError('RATE_LIMITED', '', 429))))
  })
  const toast = jest.fn()
  const Team = () => (
    <ToastContext value={toast}>
      <ChannelTeam channelId="c1" reload={async () => {}} />
    </ToastContext>
  )
  openPage('/', { pages: { index: Team, support: () => null }, viewer: { id: 'jun' } as Viewer })
  fireEvent.press(await screen.findByText('Remove access'))
  act(() => router.push('/support'))
  await act(async () => refuse())
  expect(toast).toHaveBeenCalledWith(expect.stringMatching(/^Team · ./))
})
