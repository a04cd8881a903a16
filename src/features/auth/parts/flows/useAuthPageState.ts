import { useState } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { useAction } from '@/design/pieces/useAction'
import { authAvailability } from '@/rules/auth/authAvailability'
import type { SocialProvider } from '@/copy/authError'
import { stepBackChanges } from '@/rules/auth/authForm'
import type { AuthMode } from '@/rules/auth/authMode'
import { previousSignInStep } from '@/rules/auth/signInSteps'
import { authAddresses } from './authAddresses'
import { useAuthForm } from './useAuthForm'
import { useSignInCompletion } from './useSignInCompletion'
import { useRouteParameters } from './useRouteParameters'

/** The task that the viewer has started. Only the button of this task shows that it is running. */
type AuthTask = 'submit' | 'resend' | SocialProvider

interface AuthOptions {
  mode: AuthMode
  returnTo?: string
  onAuthenticated?: () => void
}

/**
 * Returns the state that all account pages need, such as the form and the running task, and the functions
 * that change it.
 */
export function useAuthPageState({ mode, returnTo, onAuthenticated }: AuthOptions) {
  const { config } = useVorda()
  const route = useRouteParameters()
  const addresses = authAddresses(returnTo ?? route.returnTo)
  const available = authAvailability(mode, config, publicConfig.features.googleSignIn)
  const { form, change } = useAuthForm(available.anyProvider)
  const { busy, error, run } = useAction()
  const [task, setTask] = useState<AuthTask | null>(null)
  const complete = useSignInCompletion({ mode, destination: addresses.destination, onAuthenticated })

  function stepBack() {
    const step = previousSignInStep(form.step, available.anyProvider, busy)
    if (step) change(stepBackChanges(step))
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
    runningTask: busy ? task : null,
    /** `error` remains until the next task starts, so `showsFailure` hides it after a change of the step. */
    failure: form.showsFailure ? error : null,
    failedTask: form.showsFailure && error !== null && !busy ? task : null,
    /**
     * Runs `work` unless another task is running. After a success, calls `onSuccess` if the viewer is still
     * on the page, for example to open the next page.
     */
    start: (next: AuthTask, work: () => Promise<unknown>, onSuccess?: () => void) =>
      run(() => {
        setTask(next)
        change({ error: '', showsFailure: true })
        return work()
      }, onSuccess),
    complete,
  }
}

export type AuthPageState = ReturnType<typeof useAuthPageState>
