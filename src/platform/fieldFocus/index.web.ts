import type { ViewProps } from 'react-native'
import type { FieldFocus } from './types'

/**
 * True if the last press was made with a mouse. Touches are ignored, because browsers send their `mousedown`
 * only after the finger has lifted.
 */
let byMouse = false
let isPressing = false
const waitingTasks = new Set<() => void>()

function handleRelease() {
  isPressing = false
  // Tasks run after the `click` event, which follows `pointerup`.
  setTimeout(runWaitingTasks)
}
function runWaitingTasks() {
  if (isPressing) return
  const tasks = [...waitingTasks]
  waitingTasks.clear()
  tasks.forEach(task => task())
}
addEventListener('pointerdown', ({ pointerType }) => (byMouse = pointerType === 'mouse'), { capture: true })
addEventListener('mousedown', () => (isPressing = byMouse), { capture: true })
// Listens to `pointerup`, because disabled buttons send no mouse events.
for (const eventType of ['pointerup', 'dragend'])
  addEventListener(eventType, handleRelease, { capture: true })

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
    waitingTasks.add(task)
    setTimeout(runWaitingTasks)
    return () => void waitingTasks.delete(task)
  },
  containerProps,
}
