import type { Access } from '@/contract/works'
import { ADULT_VERIFICATION_REASON, isAdultRating } from '../auth/ageRules'

/** The fields of an episode, special or video that show whether it is for adults. */
type AgeFields = Readonly<{
  access?: Pick<Access, 'reason'>
  ageLocked?: boolean
  adult?: boolean
}>

const needsVerification = (content: AgeFields | null | undefined) =>
  content?.access?.reason === ADULT_VERIFICATION_REASON

/**
 * True when the viewer must prove their age first. Without `ageLocked`, all adult content counts as locked,
 * even if the viewer has proved their age.
 */
export const contentAgeLocked = (content: AgeFields | null | undefined, rating: string): boolean =>
  needsVerification(content) || (content?.ageLocked ?? content?.adult ?? isAdultRating(rating))

/**
 * True for adult content, even when this viewer may watch it. Without `adult`, content that needs an age
 * verification counts as adult.
 */
export const contentAdult = (content: AgeFields | null | undefined, rating: string): boolean =>
  content?.adult ?? (needsVerification(content) || content?.ageLocked === true || isAdultRating(rating))

type DraftItem = Readonly<{ kind: string; adult?: boolean }>

/**
 * Returns whether a draft item is for adults. A short that isn't marked as adult itself counts as adult when
 * the item that it links to does.
 */
export function draftContentAdult(
  item: DraftItem,
  rating: string,
  linked?: Readonly<{ adult?: boolean }> | null,
): boolean {
  const decidingItem = item.kind === 'CLIP' && linked && item.adult !== true ? linked : item
  return decidingItem.adult ?? isAdultRating(rating)
}

type Pictured = AgeFields & Readonly<{ thumbnailUrl: string | null; blurredThumbnailUrl?: string | null }>

/** Returns the thumbnail. For locked content this is the blurred one or null, never `fallback`. */
export function contentThumbnail(content: Pictured, rating: string, fallback?: string | null): string | null {
  if (content.blurredThumbnailUrl) return content.blurredThumbnailUrl
  return contentAgeLocked(content, rating) ? null : content.thumbnailUrl || fallback || null
}
