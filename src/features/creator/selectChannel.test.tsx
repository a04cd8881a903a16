import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { InVorda } from '@/design/fixtures/InVorda'
import { MyChannelProvider, useMyChannel } from '@/features/account/MyChannelProvider'
import { selectChannel } from './selectChannel'

jest.mock('@/client/api')
afterEach(() => loadClient.clear())

const CurrentChannel = () => <Text testID="current">{useMyChannel().current?.id}</Text>

test.each([
  ['is chosen', 0, 'chosen'],
  ['is shown where the service works as it, though nobody could say so at once', 2, 'failed'],
])('a channel whose choice gets no answer %s', async (_, lostLooks, outcome) => {
  const lost = new ClientError('NETWORK_ERROR', 'The answer is lost.', 0)
  let channelId = 'a'
  let looksToLose = 0
  jest.mocked(api).mockImplementation(async path => {
    if (path.endsWith('/channels')) return ['a', 'b'].map(id => ({ id, name: id, role: 'OWNER' }))
    if (path.endsWith('/entry') && looksToLose-- <= 0) return { channelId, needsOnboarding: false }
    if (path.endsWith('/selection')) {
      channelId = 'b'
      looksToLose = lostLooks
    }
    throw lost
  })
  render(
    <InVorda viewer={{ id: 'mina' } as Viewer}>
      <MyChannelProvider>
        <CurrentChannel />
      </MyChannelProvider>
    </InVorda>,
  )
  await screen.findByText('a')
  const choosing = selectChannel('b', 'mina').then(
    () => 'chosen',
    () => 'failed',
  )
  await act(async () => expect(await choosing).toBe(outcome))
  expect(await screen.findByText('b')).toBeOnTheScreen()
})
