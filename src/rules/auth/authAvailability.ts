import type { PublicConfig } from '@/contract/viewer'
import type { AuthMode } from './authMode'

/** The service's sign-in settings; null until they are loaded. */
export type AuthConfig = Pick<
  PublicConfig,
  'emailEnabled' | 'emailDelivery' | 'googleEnabled' | 'appleEnabled'
> | null

export interface AuthAvailability {
  google: boolean
  apple: boolean
  anyProvider: boolean
  email: boolean
  /** True unless the service has said that it can't send emails. */
  deliverable: boolean
}

/**
 * Returns the sign-in methods for `mode`. Apple is offered only for the sign-in, not for the sign-up. Until
 * `config` is loaded, only the email is available.
 */
export function authAvailability(
  mode: AuthMode,
  config: AuthConfig,
  googleSignIn: boolean,
): AuthAvailability {
  const google = (mode === 'sign-in' || mode === 'sign-up') && googleSignIn && config?.googleEnabled === true
  const apple = mode === 'sign-in' && config?.appleEnabled === true
  const email = config?.emailEnabled !== false
  return {
    google,
    apple,
    anyProvider: google || apple,
    email,
    deliverable: email && config?.emailDelivery !== 'UNAVAILABLE',
  }
}
