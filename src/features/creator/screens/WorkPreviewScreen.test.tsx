import { screen } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { WorkPreviewScreen } from './WorkPreviewScreen'

// `useScrollOffset` needs a native view, which tests don't have.
jest.mock('react-native-reanimated', () => {
  const reanimated = jest.requireActual('react-native-reanimated')
  return { __esModule: true, ...reanimated, useScrollOffset: () => reanimated.useSharedValue(0) }
})
jest.mock('@/client/api')

test.each([
  [
    'offers a retry when it is unknown whether the viewer is signed in',
    { uncertain: true },
    new ClientError('NETWORK_ERROR', 'Lost.', 0),
    'Try again',
  ],
  [
    'tells a signed-in viewer who is not on the team that they have no access',
    { viewer: { id: 'mina' } as Viewer },
    new ClientError('FORBIDDEN', 'No.', 403),
    "You can't preview this work",
  ],
])('instead of a sign-in, %s', async (_, session, failure, text) => {
  openPage('/', {
    pages: { index: () => <WorkPreviewScreen workId="night-bus" /> },
    ...session,
    answers: { '/night-bus/preview': failure },
  })
  expect(await screen.findByText(text)).toBeOnTheScreen()
  expect(screen.queryByText('Sign in')).not.toBeOnTheScreen()
})
