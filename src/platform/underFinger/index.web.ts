import { createTapGuard, type Pressed, type Tap } from '@/rules/design/createTapGuard'
import type { UnderFinger, UseUnderFinger } from './types'
import { pressByKey } from './pressByKey.web'
import { placeOf, pressedOn } from './pressedOn'
import { useChange } from './useChange'

export type { UnderFinger } from './types'

const guard = createTapGuard()
/** Null while a finger presses. */
let mouse: { movedAt: number } | null = null
let isMeant = true
/** What the finger went down on, and when. */
let pressed: { on?: Pressed; at: number } = { at: 0 }

const CONTROLS = 'a, button, input, textarea, [role], [tabindex]'
const controlOf = (target: EventTarget | null) =>
  (target instanceof Element && target.closest(CONTROLS)) || document.body

/** Where everything within reach lay as a tap last counted. */
let seen = { at: -Infinity, places: new Map<Element, DOMRect>() }

function lookAround() {
  const withinReach = [...document.querySelectorAll(CONTROLS)].filter(one => !one.closest('[inert]'))
  seen = {
    at: performance.now(),
    places: new Map(withinReach.map(one => [one, one.getBoundingClientRect()])),
  }
}

/** Whether a control lay under the finger before the last change, too, and not behind another one. */
function wasThere(control: Element, { clientX: x, clientY: y }: MouseEvent): boolean {
  if (!guard.hasChangedSince(seen.at)) return false
  const isUnder = (place: DOMRect) => x >= place.left && x < place.right && y >= place.top && y < place.bottom
  const [uppermost] = [...seen.places].toReversed().find(([, place]) => isUnder(place)) ?? []
  return uppermost === control
}

function judge(event: MouseEvent, byMouse?: Tap['mouse']) {
  const control = controlOf(event.target)
  const on = pressedOn(control)
  pressed = { on, at: event.timeStamp }
  isMeant = guard.isMeant({
    x: event.clientX,
    y: event.clientY,
    at: event.timeStamp,
    on,
    wasThere: wasThere(control, event),
    mouse: byMouse,
  })
  if (isMeant) lookAround()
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
/** The page scrolls from here on. */
first('pointercancel', ({ clientX, clientY }) => guard.taken(clientX, clientY))
/** Only here the clicks are counted. It follows a finger's tap as well. */
first('mousedown', event => {
  if (mouse) judge(event, { movedAt: mouse.movedAt, repeats: event.detail > 1 })
  /** A field would have the focus, and the keyboard, before the click. */
  if (!isMeant) event.preventDefault()
})
first('click', event => {
  /** Keys and screen readers click without having pressed anything. */
  if (event.detail === 0) return
  /** A finger's click goes to what lies there as it lifts. On a busy machine that may have come up since. */
  const { on, at } = pressed
  const isElsewhere =
    !mouse &&
    on !== undefined &&
    on.control !== controlOf(event.target) &&
    (guard.hasChangedSince(at) || !on.isThere())
  if (isMeant && !isElsewhere) return
  event.preventDefault()
  event.stopImmediatePropagation()
})

export const underFinger: UnderFinger = {
  changed: (how = 'asked') => guard.changed(how, performance.now()),
  answered: () => guard.answered(performance.now()),
  moved(from) {
    const place = from && placeOf(from)
    if (place) guard.moved(place.y, performance.now())
  },
  root: {},
}

export const useUnderFinger: UseUnderFinger = (shown, how) => useChange(underFinger, shown, how)
