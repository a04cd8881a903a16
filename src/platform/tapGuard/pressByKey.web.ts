/** A browser's own check boxes and tabs hear the space bar; what only plays one does not. */
const BY_SPACE = '[role=switch], [role=checkbox], [role=radio], [role=tab], [role^=menuitem]'

/** Links that open something other than a page are no anchors, which alone hear Enter. */
const BY_ENTER = '[role=link]:not(a)'

export function pressByKey(event: KeyboardEvent) {
  const { key, target, repeat } = event
  if (!(target instanceof HTMLElement)) return
  if (key === 'Enter' && target.matches(BY_ENTER)) target.click()
  if (key !== ' ' || !target.matches(BY_SPACE)) return
  /** The page does not scroll. */
  event.preventDefault()
  if (!repeat) target.click()
}
