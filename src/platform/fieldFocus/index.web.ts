import type { ViewProps } from 'react-native'
import type { FieldFocus } from './types'

/** A mouse presses long before it lifts. A finger's tap sends all of that at once, when it has lifted. */
let byMouse = false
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
addEventListener('pointerdown', ({ pointerType }) => (byMouse = pointerType === 'mouse'), { capture: true })
addEventListener('mousedown', () => (pressing = byMouse), { capture: true })
/** A button that is switched off hears of no mouse, but of the pointer. */
for (const end of ['pointerup', 'dragend']) addEventListener(end, lift, { capture: true })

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
