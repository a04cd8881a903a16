import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import { nativeScheme } from '@/client/config'
import type { UiLocale } from '@/copy/locales'
import { appleSheet } from '@/platform/appleSheet'

/** Both the service and the device have to offer the sheet. */
export const nativeAppleAvailable = async (enabled: boolean): Promise<boolean> =>
  enabled && (await appleSheet.isAvailable())

/** Signs in with the device's own sheet; null when the person closes it. */
export async function signInWithAppleSheet(locale: UiLocale) {
  const { nonce } = await ask<'appleNonce'>('/api/auth-nonce/apple', {
    method: 'POST',
    body: {},
    ifLost: 'sendAgain',
  })
  const identity = await appleSheet.ask(nonce)
  if (!identity) return null
  const { identityToken: token, authorizationCode, givenName, familyName } = identity
  if (!token) throw new Error('APPLE_IDENTITY_TOKEN_MISSING')
  const name = { ...(givenName && { firstName: givenName }), ...(familyName && { lastName: familyName }) }
  const user = givenName || familyName ? { user: { name } } : {}
  const answer = await authClient.signIn.social(
    { provider: 'apple', idToken: { token, nonce, ...user } },
    { headers: { 'expo-origin': `${nativeScheme}://` }, query: { locale } },
  )
  return { answer, authorizationCode }
}

/** With the code the service can end its agreement with Apple when the account is deleted. */
export async function storeAppleAuthorization(authorizationCode: string | null): Promise<void> {
  if (!authorizationCode) return
  const body = { authorizationCode }
  await ask<'storeAppleAuthorization'>('/api/me/apple-authorization', { body, ifLost: 'sendAgain' }).catch(
    () => {
      // The sign-in holds without it.
    },
  )
}
