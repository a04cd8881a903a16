import { useState } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { useAction } from '@/design/pieces/useAction'
import { authAvailability } from '@/rules/auth/authAvailability'
import type { SocialProvider } from '@/copy/authError'
import { steppedBack } from '@/rules/auth/authForm'
import type { AuthMode } from '@/rules/auth/authMode'
import { previousSignInStep } from '@/rules/auth/signInSteps'
import { authAddresses } from './authAddresses'
import { useAuthForm } from './useAuthForm'
import { useCompletion } from './useCompletion'
import { useRouteTexts } from './useRouteTexts'

/** What the person has set off; only its own button says so. */
type AuthTask = 'submit' | 'resend' | SocialProvider

interface AuthOptions {
  mode: AuthMode
  returnTo?: string
  onAuthenticated?: () => void
}

/** What every flow of an account screen works with: its form, its one action at a time and its way out. */
export function useAuth({ mode, returnTo, onAuthenticated }: AuthOptions) {
  const { config } = useVorda()
  const route = useRouteTexts()
  const addresses = authAddresses(returnTo ?? route.returnTo)
  const available = authAvailability(mode, config, publicConfig.features.googleSignIn)
  const { form, change } = useAuthForm(available.anyProvider)
  const { busy, error, run } = useAction()
  const [task, setTask] = useState<AuthTask | null>(null)
  const complete = useCompletion({ mode, destination: addresses.destination, onAuthenticated })

  function stepBack() {
    const step = previousSignInStep(form.step, available.anyProvider, busy)
    if (step) change(steppedBack(step))
  }

  return {
    mode,
    route,
    addresses,
    available,
    form,
    change,
    stepBack,
    busy,
    running: busy ? task : null,
    failure: form.showsFailure ? error : null,
    /** What has just failed. */
    failed: form.showsFailure && error !== null && !busy ? task : null,
    /** Drops a task that comes while another one runs. */
    start: (next: AuthTask, work: () => Promise<unknown>, lead?: () => void) =>
      run(() => {
        setTask(next)
        change({ error: '', showsFailure: true })
        return work()
      }, lead),
    complete,
  }
}

export type Auth = ReturnType<typeof useAuth>
