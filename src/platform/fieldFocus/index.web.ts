import type { ViewProps } from 'react-native'
import type { FieldFocus } from './types'

/** A finger's tap sends all of these as it lifts, and a mouse the first long before the others. */
let pressing = false
const waiting = new Set<() => void>()

function lift() {
  pressing = false
  /** The click comes right after. */
  setTimeout(run)
}
function run() {
  if (pressing) return
  const tasks = [...waiting]
  waiting.clear()
  tasks.forEach(task => task())
}
addEventListener('mousedown', () => (pressing = true), { capture: true })
for (const end of ['mouseup', 'dragend']) addEventListener(end, lift, { capture: true })

/** The types know nothing of a browser's mouse. */
const around: ViewProps & { onMouseDown: (event: MouseEvent) => void } = {
  onMouseDown(event) {
    const { target } = event
    if (target instanceof Element && !target.closest('input, textarea')) event.preventDefault()
  },
}

export const fieldFocus: FieldFocus = {
  whenLeft(task) {
    waiting.add(task)
    setTimeout(run)
    return () => void waiting.delete(task)
  },
  around,
}
