type Place = EventTarget | null

/** For each panel, the elements that may get the focus when the panel closes, best first. */
const openerPaths = new WeakMap<Element, readonly HTMLElement[]>()
const closedPanels = new WeakSet<Element>()
let headingCount = 0

const selfAndAncestors = (start: Place): HTMLElement[] =>
  start instanceof HTMLElement && start !== document.body
    ? [start, ...selfAndAncestors(start.parentElement)]
    : []

/**
 * Returns the elements that may get the focus back, best first: `start` and its ancestors. If one of these is
 * a panel, the elements that may get the focus when that panel closes come right after it.
 */
export function focusCandidates(start: Place): readonly HTMLElement[] {
  const path = selfAndAncestors(start)
  const panel = path.find(element => openerPaths.has(element))
  if (!panel) return path
  const openerPath = openerPaths.get(panel) ?? []
  return path.toSpliced(path.indexOf(panel) + 1, 0, ...openerPath)
}

/**
 * The `focusCandidates` of the last focused element. The element alone isn't enough, because it may be a
 * button that disappears or is disabled while something opens.
 */
let lastCandidates: readonly HTMLElement[] = []
addEventListener('focusin', ({ target }) => void (lastCandidates = focusCandidates(target)))

/** True if the element is in the document and not in a closing panel. */
const stillExists = (start: Place): start is HTMLElement => {
  const path = selfAndAncestors(start)
  return path.at(-1)?.isConnected === true && !path.some(element => closedPanels.has(element))
}

/**
 * True if the last click was a touch. In that case, focusing a text field would open the on-screen keyboard.
 */
let isTouch = false
addEventListener('click', event => (isTouch = event.pointerType === 'touch'), { capture: true })

/** Focuses an element without scrolling to it. After a touch, it skips text fields. */
export function focusWithoutScroll(element: HTMLElement): void {
  if (!isTouch || !element.matches('input, textarea')) element.focus({ preventScroll: true })
}

/**
 * Focuses an element, even one that can't normally get the focus, such as a heading. Returns false if that
 * failed.
 */
function takeFocus(element: HTMLElement) {
  if (!element.matches('a, button, input, textarea, [tabindex]')) {
    element.tabIndex = -1
    element.style.outline = 'none'
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true })
  }
  focusWithoutScroll(element)
  return document.activeElement === element
}

// A button loses the focus when it is disabled, for example while it loads. This focuses it again when it is
// enabled.
new MutationObserver(changes => {
  const [button] = lastCandidates
  if (!button || button.matches(':disabled') || !changes.some(({ target }) => target === button)) return
  // Does nothing if the viewer has moved the focus elsewhere in the meantime.
  if (document.activeElement?.contains(button)) focusWithoutScroll(button)
}).observe(document, { subtree: true, attributeFilter: ['disabled'] })

/** Focuses the first element that accepts the focus. */
function focusFirstOf(elements: readonly HTMLElement[]) {
  for (const element of elements) if (takeFocus(element)) return
}

/** Makes an element inert, which hides it from screen readers and from the keyboard. */
export function setInert(element: Element, hidden: boolean): void {
  // Browsers refuse to hide an element that contains the focus.
  const { activeElement } = document
  if (hidden && activeElement instanceof HTMLElement && element.contains(activeElement)) activeElement.blur()
  element.toggleAttribute('inert', hidden)
  element.ariaHidden = hidden ? 'true' : null
}

/** Focuses the first of `candidates` that still exists, unless the focus is already elsewhere. */
export function restoreFocus(candidates: readonly HTMLElement[]): void {
  if (stillExists(document.activeElement)) return
  const remainingCandidates = candidates.filter(stillExists)
  // If the best element is on a covered page, nothing is focused now. That page restores the focus itself
  // when it is no longer covered.
  if (remainingCandidates[0]?.closest('[inert]')) return
  focusFirstOf(remainingCandidates)
  // The first element may be a disabled button, which can't get the focus yet. The `MutationObserver` in this
  // file focuses the first of `lastCandidates` when it is enabled.
  lastCandidates = remainingCandidates
}

/** Remembers the focused element. Returns the function that moves the focus back to it. */
export function saveFocus(): () => void {
  const candidates = lastCandidates
  return () => focusFirstOf(candidates.filter(stillExists))
}

/**
 * Call this when a panel opens. Returns the function to call when it closes, which moves the focus back to
 * what opened the panel.
 */
export function trackPanel(panel: HTMLElement): () => void {
  // The focus can't return to an element that closes with the panel.
  openerPaths.set(panel, panel.contains(lastCandidates[0] ?? null) ? [] : lastCandidates)
  closedPanels.delete(panel)
  return () => {
    closedPanels.add(panel)
    // The render that closes this panel may also open another one, which takes the focus. So this waits until
    // the render is complete.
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
    view.id ||= `heading-${++headingCount}`
    panel.setAttribute('aria-labelledby', view.id)
  }
  const { activeElement } = document
  if (!panel?.contains(activeElement) || activeElement === panel) takeFocus(view)
}
