import { act, render, screen } from '@testing-library/react-native'
import { addEventListener } from 'expo-linking'
import { ExpoRoot, Slot } from 'expo-router'
import { Text } from 'react-native'
import * as nativeIntent from '@/routes/+native-intent'
import { Layout } from './Layout'

jest.mock('expo-linking', () => ({ ...jest.requireActual('expo-linking'), addEventListener: jest.fn() }))
// The router warns about options of pages that this test doesn't have.
jest.mock('./rootScreenOptions', () => ({ rootScreenOptions: () => ({}) }))

test('on phones, the link in a password reset email opens its page in the running app', async () => {
  jest.useFakeTimers()
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'))
  const routes: Record<string, object> = {
    './_layout.tsx': { default: Layout },
    './(consumer)/_layout.tsx': { default: Slot },
    './(consumer)/index.tsx': { default: () => null },
    './reset-password.tsx': { default: () => <Text>New password</Text> },
    './+native-intent.ts': nativeIntent,
  }
  const keys = () => Object.keys(routes)
  const context = Object.assign((file: string) => routes[file], { keys, resolve: String, id: 'routes' })
  render(<ExpoRoot context={context} location="/" />)
  const [, receive] = jest.mocked(addEventListener).mock.lastCall ?? []
  await act(async () => void receive?.({ url: 'vorda-dev://reset-password?token=t' }))
  expect(screen.getByText('New password')).toBeOnTheScreen()
})
