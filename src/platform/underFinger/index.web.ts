import { createTapGuard } from '@/rules/design/createTapGuard'
import type { UnderFinger, UseUnderFinger } from './types'
import { pressByKey } from './pressByKey.web'
import { pressedOn } from './pressedOn'
import { useChange } from './useChange'

export type { UnderFinger } from './types'

const guard = createTapGuard()
/** Null while a finger presses. */
let mouse: { movedAt: number } | null = null
let isMeant = true
/** What the finger went down on, and when. */
let pressed: { control: Element | null; at: number } = { control: null, at: 0 }

const controlOf = (target: EventTarget | null) =>
  target instanceof Element ? target.closest('a, button, input, textarea, [role], [tabindex]') : null

const pressedBy = ({ target }: MouseEvent) => pressedOn(controlOf(target) ?? document.body)

/** Before anything in the page hears of them. */
function first<Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) {
  addEventListener(type, hear, { capture: true })
}

addEventListener('keydown', pressByKey)
first('pointermove', ({ pointerType, timeStamp }) => {
  if (pointerType === 'mouse') mouse = { movedAt: timeStamp }
})
first('pointerdown', event => {
  const { pointerType, clientX, clientY, timeStamp } = event
  if (pointerType === 'mouse') return void (mouse ??= { movedAt: -Infinity })
  mouse = null
  pressed = { control: controlOf(event.target), at: timeStamp }
  isMeant = guard.isMeant({ x: clientX, y: clientY, at: timeStamp, on: pressedBy(event) })
})
/** The page scrolls from here on. */
first('pointercancel', ({ clientX, clientY }) => guard.taken(clientX, clientY))
/** Only here the clicks are counted. It follows a finger's tap as well. */
first('mousedown', event => {
  const { clientX, clientY, timeStamp, detail } = event
  if (mouse) {
    isMeant = guard.isMeant({
      x: clientX,
      y: clientY,
      at: timeStamp,
      on: pressedBy(event),
      mouse: { movedAt: mouse.movedAt, repeats: detail > 1 },
    })
  }
  /** A field would have the focus, and the keyboard, before the click. */
  if (!isMeant) event.preventDefault()
})
first('click', event => {
  /** Keys and screen readers click without having pressed anything. */
  if (event.detail === 0) return
  /** A finger's click goes to what lies there as it lifts. On a busy machine that may have come up since. */
  const isElsewhere =
    !mouse && guard.hasChangedSince(pressed.at) && controlOf(event.target) !== pressed.control
  if (isMeant && !isElsewhere) return
  event.preventDefault()
  event.stopImmediatePropagation()
})

export const underFinger: UnderFinger = {
  changed: (how = 'asked') => guard.changed(how, performance.now()),
  moved: from => guard.moved(from?.getBoundingClientRect().y ?? 0, performance.now()),
  root: {},
}

export const useUnderFinger: UseUnderFinger = (shown, how) => useChange(underFinger, shown, how)
