import { communityAnchorInput, type CommunityAnchor } from '@/contract/communityInputs'

/** Whether a value names a scene that a comment can point at. */
export const validAnchor = (value: unknown): value is CommunityAnchor =>
  communityAnchorInput.safeParse(value).success

/** A scene of one's own, or null. */
export const anchorOf = (value: unknown): CommunityAnchor | null => (validAnchor(value) ? { ...value } : null)
