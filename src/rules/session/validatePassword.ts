import { PASSWORD_MAX_LENGTH, PASSWORD_MIN_LENGTH } from '@/copy/authError'

/** Returns why a new password is invalid, or null. Screens only check for null and show a translated text. */
export function validatePassword(password: string, confirmation: string): string | null {
  if (password.length < PASSWORD_MIN_LENGTH || password.length > PASSWORD_MAX_LENGTH) {
    return `Use ${PASSWORD_MIN_LENGTH}–${PASSWORD_MAX_LENGTH} characters for your password.`
  }
  return password === confirmation ? null : 'Passwords do not match.'
}
