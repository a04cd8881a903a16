import type { CommunityComment } from '@/contract/comments'

/** Whether somebody can read a comment, if only after its spoiler is uncovered. Otherwise it is gone. */
export const isReadable = ({
  state,
  body,
  spoilerHidden,
}: Pick<CommunityComment, 'state' | 'body' | 'spoilerHidden'>): boolean =>
  state === 'PUBLIC' && (body !== null || spoilerHidden)
