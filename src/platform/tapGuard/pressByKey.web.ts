/** Browsers press native check boxes and tabs with the space bar, but not other elements with these roles. */
const BY_SPACE = '[role=switch], [role=checkbox], [role=radio], [role=tab], [role^=menuitem]'

/** Browsers only press `<a>` elements with Enter, and links that don't open a page are other elements. */
const BY_ENTER = '[role=link]:not(a)'

export function pressByKey(event: KeyboardEvent) {
  const { key, target, repeat } = event
  if (!(target instanceof HTMLElement)) return
  if (key === 'Enter' && target.matches(BY_ENTER)) target.click()
  if (key !== ' ' || !target.matches(BY_SPACE)) return
  /** Otherwise the space bar scrolls the page. */
  event.preventDefault()
  if (!repeat) target.click()
}
