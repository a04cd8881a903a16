import { screen } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import { openPage } from '@/design/fixtures/openPage'
import { WorkPreviewScreen } from './WorkPreviewScreen'

jest.mock('@/client/api')

test('nobody is told to sign in for a preview while nobody can say who they are', async () => {
  openPage('/', {
    pages: { index: () => <WorkPreviewScreen workId="night-bus" /> },
    uncertain: true,
    answers: { '/night-bus/preview': new ClientError('NETWORK_ERROR', 'Lost.', 0) },
  })
  expect(await screen.findByText('Try again')).toBeOnTheScreen()
  expect(screen.queryByText('Sign in')).not.toBeOnTheScreen()
})
