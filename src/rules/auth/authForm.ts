import { initialSignInStep, type SignInStep } from './signInSteps'

/** What the viewer has entered on an account screen, such as sign-in, and which step they are at. */
export interface AuthForm {
  /** Only used on the sign-in page. */
  step: SignInStep
  email: string
  /** The password, the new password or the access code. */
  secret: string
  name: string
  confirmation: string
  /** A validation message. Failed requests have their own message, which `showsFailure` controls. */
  error: string
  showsFailure: boolean
  /** True when the last sign-in failed because the email is not verified yet. */
  needsVerification: boolean
  signUpSent: boolean
  resetDone: boolean
}

const NOTHING_WRONG = { error: '', showsFailure: false, needsVerification: false } as const

export const emptyAuthForm = (anyProvider: boolean): AuthForm => ({
  step: initialSignInStep(anyProvider),
  email: '',
  secret: '',
  name: '',
  confirmation: '',
  ...NOTHING_WRONG,
  signUpSent: false,
  resetDone: false,
})

/** Resets the form to its first step when the sign-in methods have changed. Keeps the email and the name. */
export const restartedAuthForm = (form: AuthForm, anyProvider: boolean): AuthForm => ({
  ...form,
  ...NOTHING_WRONG,
  step: initialSignInStep(anyProvider),
  secret: '',
  confirmation: '',
})

/** Returns the form changes for going back to `step`. They clear the password and its errors. */
export const stepBackChanges = (step: SignInStep) => ({ ...NOTHING_WRONG, step, secret: '' })
