import type { Access } from '@/contract/works'
import { ADULT_VERIFICATION_REASON, isAdultRating } from '../auth/ageRules'

/** What tells whether an episode, a special or a video is for adults. */
type Marks = Readonly<{
  access?: Pick<Access, 'reason'>
  ageLocked?: boolean
  adult?: boolean
}>

const needsVerification = (content: Marks | null | undefined) =>
  content?.access?.reason === ADULT_VERIFICATION_REASON

/** Whether this viewer may not see it yet. Adult content may be open to them. */
export const contentAgeLocked = (content: Marks | null | undefined, rating: string): boolean =>
  needsVerification(content) || (content?.ageLocked ?? content?.adult ?? isAdultRating(rating))

/** Whether it is for adults, also when this viewer may see it. */
export const contentAdult = (content: Marks | null | undefined, rating: string): boolean =>
  content?.adult ?? (needsVerification(content) || content?.ageLocked === true || isAdultRating(rating))

type DraftItem = Readonly<{ kind: string; adult?: boolean }>

/** A short counts as adult when the item it leads to does. */
export function draftContentAdult(
  item: DraftItem,
  rating: string,
  linked?: Readonly<{ adult?: boolean }> | null,
): boolean {
  const decides = item.kind === 'CLIP' && linked && item.adult !== true ? linked : item
  return decides.adult ?? isAdultRating(rating)
}

type Pictured = Marks & Readonly<{ thumbnailUrl: string | null; blurredThumbnailUrl?: string | null }>

/** Locked content shows its blurred picture or none at all, never a picture in its place. */
export function contentThumbnail(content: Pictured, rating: string, fallback?: string | null): string | null {
  if (content.blurredThumbnailUrl) return content.blurredThumbnailUrl
  return contentAgeLocked(content, rating) ? null : content.thumbnailUrl || fallback || null
}
