/** Roles of elements that the space bar should press. Browsers do this only for native controls. */
const BY_SPACE = '[role=switch], [role=checkbox], [role=radio], [role=tab], [role^=menuitem]'

/** Links that don't open a page are not `<a>` elements, so browsers don't press them with Enter. */
const BY_ENTER = '[role=link]:not(a)'

export function pressByKey(event: KeyboardEvent) {
  const { key, target, repeat } = event
  if (!(target instanceof HTMLElement)) return
  if (key === 'Enter' && target.matches(BY_ENTER)) target.click()
  if (key !== ' ' || !target.matches(BY_SPACE)) return
  // Otherwise the space bar scrolls the page.
  event.preventDefault()
  if (!repeat) target.click()
}
