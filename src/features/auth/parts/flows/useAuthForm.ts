import { useState } from 'react'
import { emptyAuthForm, restartedAuthForm, type AuthForm } from '@/rules/auth/authForm'

/** The form begins anew when providers come or go, as they do when the service answers late. */
export function useAuthForm(anyProvider: boolean) {
  const [form, setForm] = useState(() => emptyAuthForm(anyProvider))
  const [madeFor, setMadeFor] = useState(anyProvider)
  if (madeFor !== anyProvider) {
    setMadeFor(anyProvider)
    setForm(restartedAuthForm(form, anyProvider))
  }
  const change = (changes: Partial<AuthForm>) => setForm(current => ({ ...current, ...changes }))
  return { form, change }
}
