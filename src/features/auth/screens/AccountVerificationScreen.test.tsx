import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ExpoRoot, router, Stack, useLocalSearchParams } from 'expo-router'
import type { ComponentType } from 'react'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { loadClient } from '@/client/load/loadClient'
import type { AdultVerificationStatus } from '@/contract/adultVerification'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { AccountVerificationScreen } from './AccountVerificationScreen'

jest.mock('@/client/api')

const Verification = () => <Text>{`Verification for ${String(useLocalSearchParams().next)}`}</Text>

const routes: Record<string, ComponentType> = {
  './_layout.tsx': () => (
    <VordaTestProvider viewer={{ id: 'ada' } as Viewer}>
      <Stack screenOptions={{ headerShown: false }} />
    </VordaTestProvider>
  ),
  './account/verification.tsx': AccountVerificationScreen,
  './verify-age.tsx': Verification,
}
const context = Object.assign((id: string) => ({ default: routes[id] }), {
  keys: () => Object.keys(routes),
  resolve: (id: string) => id,
  id: 'routes',
})

const EXPIRED: AdultVerificationStatus = {
  verified: false,
  verifiedAt: '2024-05-01T00:00:00Z',
  expiresAt: '2025-05-01T00:00:00Z',
  available: true,
  method: 'PORTONE',
  identity: { maskedName: 'A*a', maskedBirthDate: '199*.**.**' },
}
const CONFIRMED: AdultVerificationStatus = { ...EXPIRED, verified: true, method: 'DECLARATION' }

afterEach(() => loadClient.clear())

test('opens a new verification when the old one has expired, and shows its result when the viewer returns', async () => {
  jest.mocked(api).mockResolvedValueOnce(EXPIRED).mockResolvedValueOnce(CONFIRMED)
  render(<ExpoRoot context={context} location="/account/verification" />)
  fireEvent.press(await screen.findByText('Verify again'))
  expect(screen.getByText('Verification for /account/verification')).toBeOnTheScreen()
  expect(api).toHaveBeenCalledTimes(1)

  act(() => router.back())
  await screen.findByText('Checkbox confirmation')
  expect(screen.queryByText('A*a')).toBeNull()
  expect(screen.queryByText('Verify again')).toBeNull()
  expect(api).toHaveBeenCalledTimes(2)
})
