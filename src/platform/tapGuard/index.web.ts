import { createTapGuard, type Tap } from '@/rules/design/createTapGuard'
import type { TapGuard, UseTapGuard } from './types'
import { pressByKey } from './pressByKey.web'
import { pressedControl } from './pressedControl'
import { useReportContentChange } from './useReportContentChange'

export type { TapGuard } from './types'

const guard = createTapGuard()
/** Set after a press with a mouse, null after a touch. */
let mouse: { movedAt: number } | null = null
let isMeant = true
/** The control that was pressed last. */
let pressedElement: Element | null = null

const CONTROLS = 'a, button, input, textarea, [role], [tabindex]'
const controlOf = (target: EventTarget | null) =>
  (target instanceof Element && target.closest(CONTROLS)) || document.body

/**
 * Checks a press when it starts. If it was probably meant for earlier content, `isMeant` becomes false, and
 * the click is ignored. `mousePress` is missing for touches.
 */
function checkPress({ target, clientX, clientY, timeStamp }: MouseEvent, mousePress?: Tap['mouse']) {
  pressedElement = controlOf(target)
  isMeant = guard.accept({
    x: clientX,
    y: clientY,
    at: timeStamp,
    on: pressedControl(pressedElement),
    mouse: mousePress,
  })
}

/** Adds a listener that runs before all others in the page. */
function listenFirst<Type extends keyof WindowEventMap>(
  type: Type,
  listener: (event: WindowEventMap[Type]) => void,
) {
  addEventListener(type, listener, { capture: true })
}

addEventListener('keydown', pressByKey)
listenFirst('pointermove', ({ pointerType, timeStamp }) => {
  if (pointerType === 'mouse') mouse = { movedAt: timeStamp }
})
listenFirst('pointerdown', event => {
  if (event.pointerType === 'mouse') return void (mouse ??= { movedAt: -Infinity })
  mouse = null
  checkPress(event)
})
// Mouse presses are checked here and not in `pointerdown`, because only `mousedown` has the number of clicks.
//
// After a touch, `mousedown` follows when the finger lifts. If another control is then under the finger, the
// tap is ignored.
listenFirst('mousedown', event => {
  if (mouse) checkPress(event, { movedAt: mouse.movedAt, repeats: event.detail > 1 })
  else if (controlOf(event.target) !== pressedElement) isMeant = false
  // Otherwise a field would get the focus, and open the keyboard, before the click.
  if (!isMeant) event.preventDefault()
})
listenFirst('click', event => {
  // Clicks by keyboards and screen readers have `detail` 0, and are never ignored.
  if (isMeant || event.detail === 0) return
  event.preventDefault()
  event.stopImmediatePropagation()
})

export const tapGuard: TapGuard = {
  contentChanged: (how = 'requested') => guard.changed(how, performance.now()),
  taskEnded: () => guard.answered(performance.now()),
  rootProps: {},
}

export const useTapGuard: UseTapGuard = (shown, how) => useReportContentChange(tapGuard, shown, how)
