import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import { nativeScheme } from '@/client/config'
import type { UiLocale } from '@/copy/locales'
import { appleSignInSheet } from '@/platform/appleSheet'

/** Returns whether the service and the device both support Apple's own sign-in sheet. */
export const nativeAppleAvailable = async (enabled: boolean): Promise<boolean> =>
  enabled && (await appleSignInSheet.isAvailable())

/** Signs in with Apple's own sheet. Returns null when the viewer closes it. */
export async function signInWithAppleSheet(locale: UiLocale) {
  const { nonce } = await ask<'appleNonce'>('/api/auth-nonce/apple', {
    method: 'POST',
    body: {},
    ifLost: 'sendAgain',
  })
  const identity = await appleSignInSheet.signIn(nonce)
  if (!identity) return null
  const { identityToken: token, authorizationCode, givenName, familyName } = identity
  if (!token) throw new Error('APPLE_IDENTITY_TOKEN_MISSING')
  // Apple sends the names only at the first sign-in.
  const name = { ...(givenName && { firstName: givenName }), ...(familyName && { lastName: familyName }) }
  const user = givenName || familyName ? { user: { name } } : {}
  const response = await authClient.signIn.social(
    { provider: 'apple', idToken: { token, nonce, ...user } },
    { headers: { 'expo-origin': `${nativeScheme}://` }, query: { locale } },
  )
  return { response, authorizationCode }
}

/**
 * Sends Apple's authorization code, which the service needs to revoke the sign-in when the account is
 * deleted.
 */
export async function storeAppleAuthorization(authorizationCode: string | null): Promise<void> {
  if (!authorizationCode) return
  const body = { authorizationCode }
  await ask<'storeAppleAuthorization'>('/api/me/apple-authorization', { body, ifLost: 'sendAgain' }).catch(
    () => {
      // The error is ignored, because the viewer is signed in even if the code was not stored.
    },
  )
}
