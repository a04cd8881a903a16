import { api } from '@/client/api'
import { authClient } from '@/client/auth'
import { setAppleIdentity } from '@/platform/appleSheet/fake'
import { nativeAppleAvailable, signInWithAppleSheet } from './signInWithAppleSheet'

jest.mock('@/client/api', () => ({ api: jest.fn(async () => ({ nonce: 'once' })) }))
jest.mock('@/client/auth', () => ({
  authClient: { signIn: { social: jest.fn(async () => ({ error: null })) } },
}))

const identity = { identityToken: 'token', authorizationCode: 'code', givenName: 'Noa', familyName: null }

test("signs in with the identity from Apple's own sheet and a nonce from the service", async () => {
  expect(await nativeAppleAvailable(true)).toBe(false)
  setAppleIdentity(identity)
  expect([await nativeAppleAvailable(true), await nativeAppleAvailable(false)]).toEqual([true, false])

  expect(await signInWithAppleSheet('en')).toMatchObject({ authorizationCode: 'code' })
  expect(api).toHaveBeenCalledWith('/api/auth-nonce/apple', { method: 'POST', body: {} })
  const idToken = { token: 'token', nonce: 'once', user: { name: { firstName: 'Noa' } } }
  expect(authClient.signIn.social).toHaveBeenCalledWith(
    { provider: 'apple', idToken },
    { headers: { 'expo-origin': 'vorda-dev://' }, query: { locale: 'en' } },
  )

  setAppleIdentity(null)
  expect(await signInWithAppleSheet('en')).toBeNull()
  setAppleIdentity({ ...identity, identityToken: null })
  await expect(signInWithAppleSheet('en')).rejects.toThrow('APPLE_IDENTITY_TOKEN_MISSING')
})
