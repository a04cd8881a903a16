import type { PublicConfig } from '@/contract/viewer'
import type { AuthMode } from './authMode'

/** What the service says of sign-in; null until it has said anything. */
export type AuthConfig = Pick<
  PublicConfig,
  'emailEnabled' | 'emailDelivery' | 'googleEnabled' | 'appleEnabled'
> | null

export interface AuthAvailability {
  google: boolean
  apple: boolean
  anyProvider: boolean
  email: boolean
  /** Mails reach people, or will once the service has answered. */
  deliverable: boolean
}

/** The ways to an account in this mode. Until the service has answered, that is the email alone. */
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
