import { useState, useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import type { Forms } from './createForms'
import { useLeaveGuard } from './useLeaveGuard'

interface FormPlace<Source> {
  /** Tells what the form edits from others of its kind. */
  name: string
  /** What the service has of it. */
  source: Source
  /** False while the form is closed: it is then kept, and the page may go. */
  open?: boolean
}

/**
 * A form that is saved with a button: its value, what of it is unsaved, the one task that runs, and the question
 * before the page is left. Whoever signs in again finds it as they left it.
 */
export function useSavedForm<Source, Value, Made extends Readonly<{ id: string }>>(
  forms: Forms<Source, Value, Made>,
  { name, source, open = true }: FormPlace<Source>,
) {
  const { viewer } = useVorda()
  const [form] = useState(() => forms.find(`${viewer?.id} ${name}`, source))
  const state = useSyncExternalStore(form.subscribe, form.get)
  useLeaveGuard(state.sending || (open && state.unsaved), form.discard)
  return { ...form, ...state }
}
