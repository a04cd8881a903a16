import { initialSignInStep, type SignInStep } from './signInSteps'

/** What the person has entered on an account screen, and how far they have come. */
export interface AuthForm {
  /** Counts in the sign-in alone. */
  step: SignInStep
  email: string
  /** The password, the new password or the access code. */
  secret: string
  name: string
  confirmation: string
  /** A sentence of the form's own. The failure of the last action is another one and goes at other moments. */
  error: string
  showsFailure: boolean
  /** The last sign-in failed because the email is not verified yet. */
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

/** The form after the ways to sign in have changed: at its first step, with the email that was typed. */
export const restartedAuthForm = (form: AuthForm, anyProvider: boolean): AuthForm => ({
  ...form,
  ...NOTHING_WRONG,
  step: initialSignInStep(anyProvider),
  secret: '',
  confirmation: '',
})

/** One step back forgets the password and what went wrong with it. */
export const steppedBack = (step: SignInStep) => ({ ...NOTHING_WRONG, step, secret: '' })
