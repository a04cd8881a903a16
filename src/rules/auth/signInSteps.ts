export type SignInStep = 'providers' | 'email' | 'password'

const MAX_EMAIL_LENGTH = 254
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/

export const initialSignInStep = (anyProvider: boolean): SignInStep => (anyProvider ? 'providers' : 'email')

export function validSignInEmail(text: string): boolean {
  const email = text.trim()
  return email.length <= MAX_EMAIL_LENGTH && EMAIL.test(email)
}

/** Returns the step after the email, or null while the email is invalid or a request is running. */
export const continueEmailStep = (email: string, busy: boolean): 'password' | null =>
  !busy && validSignInEmail(email) ? 'password' : null

/** Returns the step that "back" opens, or null when there is none. */
export function previousSignInStep(step: SignInStep, anyProvider: boolean, busy: boolean): SignInStep | null {
  if (busy) return null
  if (step === 'password') return 'email'
  return step === 'email' && anyProvider ? 'providers' : null
}
