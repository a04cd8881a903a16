type Place = EventTarget | null

/** For each panel that has opened: the way to what opened it. */
const ways = new WeakMap<Element, readonly HTMLElement[]>()
const closed = new WeakSet<Element>()
let headings = 0

const around = (place: Place): HTMLElement[] =>
  place instanceof HTMLElement && place !== document.body ? [place, ...around(place.parentElement)] : []

/** A place, what lies around it up to its panel, where that was opened from, and then all the rest around it. */
export function focusPath(place: Place): readonly HTMLElement[] {
  const way = around(place)
  const panel = way.findIndex(element => ways.has(element))
  const opener = way[panel] && ways.get(way[panel])
  return opener ? [...way.slice(0, panel + 1), ...opener, ...way.slice(panel + 1)] : way
}

/** The way to where the focus went last. A button may go, or be switched off, in the moment it opens something. */
let last: readonly HTMLElement[] = []
addEventListener('focusin', ({ target }) => void (last = focusPath(target)))

/** Whether somebody could be there: it may have gone, or be on its way out. */
const isThere = (place: Place): place is HTMLElement => {
  const way = around(place)
  return way.at(-1)?.isConnected === true && !way.some(element => closed.has(element))
}

/** Whether the last click was a finger's, which would have the keyboard come up with a field. */
let byFinger = false
addEventListener('click', event => (byFinger = event.pointerType === 'touch'), { capture: true })

/** Nothing moves for those who only see the page. */
export function focusWithoutScroll(place: HTMLElement): void {
  if (!byFinger || !place.matches('input, textarea')) place.focus({ preventScroll: true })
}

/** What no key reaches takes the focus this once, without the ring around what can be pressed. */
function takeFocus(place: HTMLElement) {
  if (!place.matches('a, button, input, textarea, [tabindex]')) {
    place.tabIndex = -1
    place.style.outline = 'none'
    place.addEventListener('blur', () => place.removeAttribute('tabindex'), { once: true })
  }
  focusWithoutScroll(place)
  return document.activeElement === place
}

/** A button that waits for its answer can't keep the focus. It has it back afterwards. */
new MutationObserver(changes => {
  const [button] = last
  if (!button || button.matches(':disabled') || !changes.some(({ target }) => target === button)) return
  /** Unless somebody has gone on elsewhere: till then the page has it, or what lies around the button. */
  if (document.activeElement?.contains(button)) focusWithoutScroll(button)
}).observe(document, { subtree: true, attributeFilter: ['disabled'] })

/** Takes the keys out of reach as well, unlike the attribute for screen readers alone. */
export function hide(element: Element, hidden: boolean): void {
  /** Browsers refuse to hide what has the focus. */
  const { activeElement } = document
  if (hidden && activeElement instanceof HTMLElement && element.contains(activeElement)) activeElement.blur()
  element.toggleAttribute('inert', hidden)
  element.ariaHidden = hidden ? 'true' : null
}

/** Goes to the first of several places that is still there, unless somebody has gone on elsewhere. */
export function restoreFocus(places: readonly HTMLElement[]): void {
  if (isThere(document.activeElement)) return
  const left = places.filter(isThere)
  /** Under another page it waits until that one has gone. */
  if (left[0]?.closest('[inert]')) return
  left.find(takeFocus)
  /** The first may be a button that still waits for its answer. */
  last = left
}

/** Remembers where the focus is. */
export function saveFocus(): () => void {
  const way = last
  return () => void way.filter(isThere).find(takeFocus)
}

/** Remembers what a panel was opened from. The answer tells that it closes, and leads back there. */
export function openPanel(panel: HTMLElement): () => void {
  ways.set(panel, panel.contains(last[0] ?? null) ? [] : last)
  closed.delete(panel)
  return () => {
    closed.add(panel)
    /** Whatever opens or closes together with it has done so by then, and may have taken the focus. */
    queueMicrotask(() => restoreFocus(ways.get(panel) ?? []))
  }
}

/** Nobody who has gone on within the panel is called back. */
export function beginPanel(view: HTMLElement): void {
  const panel = view.closest('[role=dialog]')
  if (panel && /^H\d$/.test(view.tagName)) {
    view.id ||= `heading-${++headings}`
    panel.setAttribute('aria-labelledby', view.id)
  }
  const { activeElement } = document
  if (!panel?.contains(activeElement) || activeElement === panel) takeFocus(view)
}
