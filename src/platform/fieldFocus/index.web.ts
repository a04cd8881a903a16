import type { ViewProps } from 'react-native'
import type { FieldFocus } from './types'

/**
 * True if the last press was made with a mouse. Touches are ignored, because browsers send their `mousedown`
 * only after the finger has lifted.
 */
let byMouse = false
let pressing = false
const waiting = new Set<() => void>()

function lift() {
  pressing = false
  /** Tasks run after the `click` event, which follows `pointerup`. */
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
/** Listens to `pointerup`, because disabled buttons send no mouse events. */
for (const end of ['pointerup', 'dragend']) addEventListener(end, lift, { capture: true })

/**
 * Keeps the focus in the field when a button beside it is pressed. React Native's types lack `onMouseDown`.
 */
const containerProps: ViewProps & { onMouseDown: (event: MouseEvent) => void } = {
  onMouseDown(event) {
    const { target } = event
    if (target instanceof Element && !target.closest('input, textarea')) event.preventDefault()
  },
}

export const fieldFocus: FieldFocus = {
  runAfterPress(task) {
    waiting.add(task)
    setTimeout(run)
    return () => void waiting.delete(task)
  },
  containerProps,
}
