/** What the account screen is for. Each mode has an address of the same name. */
export type AuthMode =
  'sign-in' | 'sign-up' | 'forgot-password' | 'reset-password' | 'verify-email' | 'auth-callback' | 'access'

export const requiresEmailDelivery = (mode: AuthMode): boolean =>
  mode === 'sign-up' || mode === 'forgot-password' || mode === 'verify-email'
