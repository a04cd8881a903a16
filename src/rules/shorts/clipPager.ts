/** Number of video players, which are reused from clip to clip. */
export const CLIP_PLAYER_SLOTS = 3

/** Share of a page that has to be on the screen before the page counts as visible. */
export const CLIP_PAGE_TAKEOVER = 0.8

const canSettle = (offset: number, height: number, count: number) =>
  height > 0 && count > 0 && Number.isFinite(offset)

/** Returns the page to which a scroll offset snaps. */
export function settledClipPage(offset: number, height: number, count: number): number {
  if (!canSettle(offset, height, count)) return 0
  return Math.min(count - 1, Math.max(0, Math.round(offset / height)))
}

/**
 * Returns the page that is on the screen, or `current` during a scroll between two pages. `takeover` is the
 * share of a page that has to be visible.
 */
export function visibleClipPage(
  offset: number,
  height: number,
  count: number,
  current: number,
  takeover = CLIP_PAGE_TAKEOVER,
): number {
  if (!canSettle(offset, height, count)) return current
  const page = settledClipPage(offset, height, count)
  const hiddenHeight = Math.abs(offset - page * height)
  return hiddenHeight <= (1 - takeover) * height ? page : current
}

type ClipRole = 'active' | 'next' | 'previous'

export function clipRole(index: number, active: number): ClipRole | null {
  if (index === active) return 'active'
  if (index === active + 1) return 'next'
  return index === active - 1 ? 'previous' : null
}

/** Returns the index of the player for a clip. Neighbouring clips never share a player. */
export const clipPlayerSlot = (index: number): number =>
  ((index % CLIP_PLAYER_SLOTS) + CLIP_PLAYER_SLOTS) % CLIP_PLAYER_SLOTS

type ClipPlayerAssignment = Readonly<{ index: number; slot: number; role: ClipRole }>

/**
 * Assigns players to the active clip and its neighbours. The active clip comes first, so that it loads first.
 */
export const clipPlayerAssignments = (active: number, count: number): ClipPlayerAssignment[] =>
  [active, active + 1, active - 1].flatMap(index => {
    const role = clipRole(index, active)
    return role && index >= 0 && index < count ? [{ index, slot: clipPlayerSlot(index), role }] : []
  })

/** Widest aspect ratio (width / height) of a video that is cropped to fill the screen. */
const MAX_COVER_ASPECT = 0.6

export const clipFit = ({
  width,
  height,
}: Readonly<{ width: number; height: number }>): 'cover' | 'contain' =>
  width > 0 && height > 0 && width / height <= MAX_COVER_ASPECT ? 'cover' : 'contain'
