const OPENABLE = /^(?:https?|mailto):/i

/** A link that a creator wrote, when the phone may open it; any other is drawn the same and does nothing. */
export function openableLink(href: string | undefined): string | null {
  const address = href?.trim() ?? ''
  return OPENABLE.test(address) ? address : null
}
