type Reaction = Readonly<{ liked: boolean; likeCount: number }>

/** How many likes there are once the viewer likes something, or no longer does. */
export const likedCount = ({ liked: before, likeCount }: Reaction, liked: boolean): number =>
  liked === before ? likeCount : Math.max(0, likeCount + (liked ? 1 : -1))
