import { createTapGuard } from '@/rules/design/createTapGuard'
import type { UnderFinger, UseUnderFinger } from './types'
import { useChange } from './useChange'

export type { UnderFinger } from './types'

const guard = createTapGuard()
/** Null while a finger presses. */
let mouse: { movedAt: number } | null = null
let isMeant = true

/** Before anything in the page hears of them. */
function first<Type extends keyof WindowEventMap>(type: Type, hear: (event: WindowEventMap[Type]) => void) {
  addEventListener(type, hear, { capture: true })
}

first('pointermove', ({ pointerType, timeStamp }) => {
  if (pointerType === 'mouse') mouse = { movedAt: timeStamp }
})
first('pointerdown', ({ pointerType, clientX, clientY, timeStamp }) => {
  if (pointerType === 'mouse') return void (mouse ??= { movedAt: -Infinity })
  mouse = null
  isMeant = guard.isMeant({ x: clientX, y: clientY, at: timeStamp })
})
/** Only here the clicks are counted. It follows a finger's tap as well. */
first('mousedown', ({ clientX, clientY, timeStamp, detail }) => {
  if (!mouse) return
  const { movedAt } = mouse
  isMeant = guard.isMeant({ x: clientX, y: clientY, at: timeStamp, mouse: { movedAt, repeats: detail > 1 } })
})
first('click', event => {
  /** Keys and screen readers click without having pressed anything. */
  if (isMeant || event.detail === 0) return
  event.preventDefault()
  event.stopImmediatePropagation()
})

export const underFinger: UnderFinger = {
  changed: (how = 'asked') => guard.changed(how, performance.now()),
  root: {},
}

export const useUnderFinger: UseUnderFinger = (shown, how) => useChange(underFinger, shown, how)
