import type { AuthMode } from '@/rules/auth/authMode'
import type { AuthText } from '@/rules/auth/authTexts'

interface ModeTexts {
  title: AuthText
  lead: AuthText
  submit: AuthText
  submitting: AuthText
}

/** The card's texts in each mode. Those of 'auth-callback' are in the message catalogs. */
export const AUTH_MODE_TEXTS: Readonly<Record<Exclude<AuthMode, 'auth-callback'>, ModeTexts>> = {
  'sign-in': { title: 'signIn', lead: 'signInLead', submit: 'signIn', submitting: 'signingIn' },
  'sign-up': {
    title: 'signUpTitle',
    lead: 'signUpLead',
    submit: 'createAccount',
    submitting: 'creatingAccount',
  },
  'forgot-password': {
    title: 'forgotTitle',
    lead: 'forgotLead',
    submit: 'requestReset',
    submitting: 'requesting',
  },
  'reset-password': {
    title: 'resetTitle',
    lead: 'resetLead',
    submit: 'updatePassword',
    submitting: 'updating',
  },
  'verify-email': { title: 'verifyTitle', lead: 'verifyLead', submit: 'resend', submitting: 'sending' },
  access: { title: 'accessTitle', lead: 'accessLead', submit: 'continue', submitting: 'pleaseWait' },
}
