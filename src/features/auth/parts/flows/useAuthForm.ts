import { useState } from 'react'
import { emptyAuthForm, restartedAuthForm, type AuthForm } from '@/rules/auth/authForm'

/**
 * Returns the form and the function that changes it. The form starts again when sign-in providers become
 * available or unavailable, such as when the service's settings load late.
 */
export function useAuthForm(anyProvider: boolean) {
  const [form, setForm] = useState(() => emptyAuthForm(anyProvider))
  const [hadProvider, setHadProvider] = useState(anyProvider)
  // Changes the state while rendering, so that the outdated form is never shown.
  if (hadProvider !== anyProvider) {
    setHadProvider(anyProvider)
    setForm(restartedAuthForm(form, anyProvider))
  }
  const change = (changes: Partial<AuthForm>) => setForm(current => ({ ...current, ...changes }))
  return { form, change }
}
