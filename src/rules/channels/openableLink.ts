const OPENABLE = /^(?:https?|mailto):/i

/** Returns the address of a creator's link if the phone may open it, otherwise null. */
export function openableLink(href: string | undefined): string | null {
  const address = href?.trim() ?? ''
  return OPENABLE.test(address) ? address : null
}
