type Place = EventTarget | null

/** For each panel, the elements that may get the focus when the panel closes, best first. */
const openerPaths = new WeakMap<Element, readonly HTMLElement[]>()
const closed = new WeakSet<Element>()
let headings = 0

const around = (place: Place): HTMLElement[] =>
  place instanceof HTMLElement && place !== document.body ? [place, ...around(place.parentElement)] : []

/**
 * Returns the elements that may get the focus back, best first: `place` and its ancestors. If one of these is
 * a panel, the elements that may get the focus when that panel closes come right after it.
 */
export function focusCandidates(place: Place): readonly HTMLElement[] {
  const way = around(place)
  const panel = way.findIndex(element => openerPaths.has(element))
  const opener = way[panel] && openerPaths.get(way[panel])
  return opener ? [...way.slice(0, panel + 1), ...opener, ...way.slice(panel + 1)] : way
}

/**
 * The `focusCandidates` of the last focused element. The element alone isn't enough, because it may be a button
 * that disappears or is disabled while something opens.
 */
let last: readonly HTMLElement[] = []
addEventListener('focusin', ({ target }) => void (last = focusCandidates(target)))

/** True if the element is in the document and not in a closing panel. */
const canTakeFocus = (place: Place): place is HTMLElement => {
  const way = around(place)
  return way.at(-1)?.isConnected === true && !way.some(element => closed.has(element))
}

/**
 * True if the last click was a touch. In that case, focusing a text field would open the on-screen keyboard.
 */
let byFinger = false
addEventListener('click', event => (byFinger = event.pointerType === 'touch'), { capture: true })

/** Focuses an element without scrolling to it. After a touch, it skips text fields. */
export function focusWithoutScroll(place: HTMLElement): void {
  if (!byFinger || !place.matches('input, textarea')) place.focus({ preventScroll: true })
}

/**
 * Focuses an element, even one that can't normally get the focus, such as a heading. Returns false if that
 * failed.
 */
function takeFocus(place: HTMLElement) {
  if (!place.matches('a, button, input, textarea, [tabindex]')) {
    place.tabIndex = -1
    place.style.outline = 'none'
    place.addEventListener('blur', () => place.removeAttribute('tabindex'), { once: true })
  }
  focusWithoutScroll(place)
  return document.activeElement === place
}

/**
 * A button loses the focus when it is disabled, for example while it loads. This focuses it again when it is
 * enabled.
 */
new MutationObserver(changes => {
  const [button] = last
  if (!button || button.matches(':disabled') || !changes.some(({ target }) => target === button)) return
  /** Does nothing if the viewer has moved the focus elsewhere in the meantime. */
  if (document.activeElement?.contains(button)) focusWithoutScroll(button)
}).observe(document, { subtree: true, attributeFilter: ['disabled'] })

/** Makes an element inert, which hides it from screen readers and from the keyboard. */
export function setInert(element: Element, hidden: boolean): void {
  /** Browsers refuse to hide an element that contains the focus. */
  const { activeElement } = document
  if (hidden && activeElement instanceof HTMLElement && element.contains(activeElement)) activeElement.blur()
  element.toggleAttribute('inert', hidden)
  element.ariaHidden = hidden ? 'true' : null
}

/** Focuses the first of `places` that still exists, unless the focus is already elsewhere. */
export function restoreFocus(places: readonly HTMLElement[]): void {
  if (canTakeFocus(document.activeElement)) return
  const left = places.filter(canTakeFocus)
  /**
   * If the best element is on a covered page, nothing is focused now. That page restores the focus itself
   * when it is no longer covered.
   */
  if (left[0]?.closest('[inert]')) return
  left.find(takeFocus)
  /**
   * The first element may be a disabled button, which can't get the focus yet. The observer above focuses it
   * when it is enabled.
   */
  last = left
}

/** Remembers the focused element. Returns the function that moves the focus back to it. */
export function saveFocus(): () => void {
  const way = last
  return () => void way.filter(canTakeFocus).find(takeFocus)
}

/**
 * Call this when a panel opens. Returns the function to call when it closes, which moves the focus back to
 * what opened the panel.
 */
export function trackPanel(panel: HTMLElement): () => void {
  openerPaths.set(panel, panel.contains(last[0] ?? null) ? [] : last)
  closed.delete(panel)
  return () => {
    closed.add(panel)
    /**
     * The render that closes this panel may also open another one, which takes the focus. So this waits until
     * the render is complete.
     */
    queueMicrotask(() => restoreFocus(openerPaths.get(panel) ?? []))
  }
}

/**
 * Focuses the first view of a panel, unless the focus is already inside. If the view is a heading, it becomes
 * the panel's label.
 */
export function focusPanelStart(view: HTMLElement): void {
  const panel = view.closest('[role=dialog]')
  if (panel && /^H\d$/.test(view.tagName)) {
    view.id ||= `heading-${++headings}`
    panel.setAttribute('aria-labelledby', view.id)
  }
  const { activeElement } = document
  if (!panel?.contains(activeElement) || activeElement === panel) takeFocus(view)
}
