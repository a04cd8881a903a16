import type { AuthAvailability } from './authAvailability'
import type { AuthForm } from './authForm'
import { requiresEmailDelivery, type AuthMode } from './authMode'

interface AuthCardState {
  mode: AuthMode
  available: AuthAvailability
  /** True when the service's sign-in settings are loaded. */
  configured: boolean
  form: Pick<AuthForm, 'step' | 'needsVerification' | 'signUpSent' | 'resetDone'>
  /** True when the last login method was read from the device, or reading it took too long. */
  lastMethodKnown: boolean
  callbackFailed: boolean
}

/** Returns which parts the account card shows, from top to bottom. */
export function authCardParts({
  mode,
  available: { anyProvider, email, deliverable },
  configured,
  form: { step, needsVerification, signUpSent, resetDone },
  lastMethodKnown,
  callbackFailed,
}: AuthCardState) {
  const signIn = mode === 'sign-in'
  const atProviders = signIn && step === 'providers' && anyProvider
  const emailForm = signIn && step !== 'providers' && email
  const atPassword = emailForm && step === 'password'
  const signingUp = mode === 'sign-up' && !signUpSent
  const resetting = mode === 'reset-password' && !resetDone
  const emailUnavailable = configured && !email
  return {
    reward: signIn,
    noSignIn: emailUnavailable && signIn && !anyProvider,
    noEmail: emailUnavailable && requiresEmailDelivery(mode),
    delivery: configured && email && requiresEmailDelivery(mode),
    /**
     * On the sign-up page, the providers stay after the verification email was sent. On the sign-in page,
     * they wait for the last method, otherwise its badge would appear on a button that is already shown.
     */
    providers: (mode === 'sign-up' && anyProvider) || (atProviders && lastMethodKnown),
    signInConsent: atProviders,
    continueWithEmail: atProviders && email,
    back: signIn && step === 'email' && anyProvider,
    signUpFollowUp: mode === 'sign-up' && signUpSent,
    emailSummary: atPassword,
    name: signingUp,
    email: emailForm || signingUp || mode === 'forgot-password' || mode === 'verify-email',
    /**
     * The email field stays mounted but hidden, so that password managers fill in the email and the password.
     */
    emailHidden: atPassword,
    secret: atPassword || signingUp || resetting || mode === 'access',
    confirmation: resetting,
    submit: signIn ? emailForm : mode !== 'auth-callback' && !signUpSent && !resetDone,
    verificationFollowUp: signIn && step === 'password' && needsVerification && deliverable,
    signUpConsent: signingUp,
    backToSignIn: callbackFailed,
    links: mode !== 'auth-callback' && mode !== 'access',
  }
}

export type AuthCardParts = ReturnType<typeof authCardParts>
