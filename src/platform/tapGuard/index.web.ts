import { createTapGuard, type Tap } from '@/rules/design/createTapGuard'
import type { TapGuard, UseTapGuard } from './types'
import { pressByKey } from './pressByKey.web'
import { pressedOn } from './pressedOn'
import { useChange } from './useChange'

export type { TapGuard } from './types'

const guard = createTapGuard()
/** Null while a finger presses. */
let mouse: { movedAt: number } | null = null
let isMeant = true
/** What was pressed last. */
let pressed: Element | null = null

const CONTROLS = 'a, button, input, textarea, [role], [tabindex]'
const controlOf = (target: EventTarget | null) =>
  (target instanceof Element && target.closest(CONTROLS)) || document.body

function judge({ target, clientX, clientY, timeStamp }: MouseEvent, byMouse?: Tap['mouse']) {
  pressed = controlOf(target)
  isMeant = guard.isMeant({ x: clientX, y: clientY, at: timeStamp, on: pressedOn(pressed), mouse: byMouse })
}

/** Before anything in the page hears of them. */
function first<Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) {
  addEventListener(type, hear, { capture: true })
}

addEventListener('keydown', pressByKey)
first('pointermove', ({ pointerType, timeStamp }) => {
  if (pointerType === 'mouse') mouse = { movedAt: timeStamp }
})
first('pointerdown', event => {
  if (event.pointerType === 'mouse') return void (mouse ??= { movedAt: -Infinity })
  mouse = null
  judge(event)
})
/** A finger's comes as it lifts, and goes to what lies there by then; a mouse's clicks are counted only here. */
first('mousedown', event => {
  if (mouse) judge(event, { movedAt: mouse.movedAt, repeats: event.detail > 1 })
  else if (controlOf(event.target) !== pressed) isMeant = false
  /** A field would have the focus, and the keyboard, before the click. */
  if (!isMeant) event.preventDefault()
})
first('click', event => {
  /** Keys and screen readers click without having pressed anything. */
  if (isMeant || event.detail === 0) return
  event.preventDefault()
  event.stopImmediatePropagation()
})

export const tapGuard: TapGuard = {
  changed: (how = 'requested') => guard.changed(how, performance.now()),
  answered: () => guard.answered(performance.now()),
  root: {},
}

export const useTapGuard: UseTapGuard = (shown, how) => useChange(tapGuard, shown, how)
