const OPENABLE = /^(?:https?|mailto):/i

/** A link that a creator wrote, when the phone may open it; any other is drawn the same and does nothing. */
export const openableLink = (href: string | undefined): string | null =>
  href !== undefined && OPENABLE.test(href) ? href : null
