type Reaction = Readonly<{ liked: boolean; likeCount: number }>

/** Returns the number of likes after the viewer has liked something, or taken the like back. */
export const nextLikeCount = ({ liked: wasLiked, likeCount }: Reaction, liked: boolean): number =>
  liked === wasLiked ? likeCount : Math.max(0, likeCount + (liked ? 1 : -1))
