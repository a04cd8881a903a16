import { fireEvent, screen } from '@testing-library/react-native'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { StudioContext } from '../useStudio'
import { AudienceScreen } from './AudienceScreen'

jest.mock('@/client/api')

const channel = { id: 'c1', name: 'Socks', handle: 'socks', role: 'EDITOR' } as Channel
const Audience = () => (
  <StudioContext value={{ channel, reload: async () => {} }}>
    <AudienceScreen />
  </StudioContext>
)

test('shows how many works were saved in the whole channel, and then for one selected work', async () => {
  const works = [{ id: 'w1', title: 'Night Bus' }]
  const report = { from: '2026-11-24', to: '2026-12-24', works, financial: null, savedWorks: 70 }
  const address = '/api/beta/channels/c1/audience?days=30'
  openPage('/', {
    pages: { index: Audience },
    viewer: { id: 'mina' } as Viewer,
    answers: { [`${address}&workId=w1`]: { ...report, savedWorks: 5 }, [address]: report },
  })
  await screen.findByText(/: 70$/)
  fireEvent.press(screen.getByTestId('choice-work'))
  fireEvent.press(await screen.findByText('Night Bus'))
  expect(await screen.findByText(/: 5$/)).toBeOnTheScreen()
})
