import type { CommunityComment } from '@/contract/comments'

/** Whether a comment can be read, even if its spoiler has to be revealed first. */
export const isReadableComment = ({
  state,
  body,
  spoilerHidden,
}: Pick<CommunityComment, 'state' | 'body' | 'spoilerHidden'>): boolean =>
  state === 'PUBLIC' && (body !== null || spoilerHidden)
