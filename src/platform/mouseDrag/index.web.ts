/** A press becomes a drag after this many points. Until then, it is still a click. */
const MIN_DRAG_PT = 8

function findRow(target: EventTarget | null) {
  let element = target instanceof Element ? target : null
  while (element) {
    const isScrollable = /auto|scroll/.test(getComputedStyle(element).overflowX)
    if (isScrollable && element.scrollWidth > element.clientWidth) return element
    element = element.parentElement
  }
  return null
}

/**
 * Lets the mouse drag rows that scroll sideways, as a finger does. A mouse whose wheel only turns up and down
 * could not reach their last cards.
 */
export function enableMouseDrag() {
  const controller = new AbortController()
  const options = { capture: true, signal: controller.signal }
  let row: Element | null = null
  let startX = 0
  let startOffset = 0
  let isDragging = false

  addEventListener(
    'pointerdown',
    ({ pointerType, target, clientX }) => {
      isDragging = false
      row = pointerType === 'mouse' ? findRow(target) : null
      startX = clientX
      startOffset = row?.scrollLeft ?? 0
    },
    options,
  )
  addEventListener(
    'pointermove',
    ({ buttons, clientX }) => {
      if (buttons === 0) {
        // The button may have been released outside the window, where no click follows.
        row = null
        isDragging = false
      }
      if (!row) return
      isDragging ||= Math.abs(clientX - startX) > MIN_DRAG_PT
      if (isDragging) row.scrollLeft = startOffset + startX - clientX
    },
    options,
  )
  addEventListener(
    'click',
    event => {
      if (isDragging) {
        event.preventDefault()
        event.stopPropagation()
      }
      isDragging = false
    },
    options,
  )
  // Otherwise the browser would select text, or drag a copy of the picture or link under the mouse.
  addEventListener('selectstart', event => row && event.preventDefault(), options)
  addEventListener('dragstart', event => event.preventDefault(), options)
  return () => controller.abort()
}
