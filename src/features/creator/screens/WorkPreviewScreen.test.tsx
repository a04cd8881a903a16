import { screen } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import { openPage } from '@/design/fixtures/openPage'
import { WorkPreviewScreen } from './WorkPreviewScreen'

jest.mock('@/client/api')

test('offers a retry instead of a sign-in when it is unknown whether the viewer is signed in', async () => {
  openPage('/', {
    pages: { index: () => <WorkPreviewScreen workId="night-bus" /> },
    uncertain: true,
    answers: { '/night-bus/preview': new ClientError('NETWORK_ERROR', 'Lost.', 0) },
  })
  expect(await screen.findByText('Try again')).toBeOnTheScreen()
  expect(screen.queryByText('Sign in')).not.toBeOnTheScreen()
})
