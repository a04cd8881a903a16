let last: { workSlug: string; height: number } | null = null

/** Remembers how high a player stands in its page. */
export const keepStageHeight = (workSlug: string, height: number) => void (last = { workSlug, height })

/** What comes between two episodes of a work is as high as their player, so that the page below stays in place. */
export const lastStageHeight = (workSlug: string): number | null =>
  last?.workSlug === workSlug ? last.height : null
