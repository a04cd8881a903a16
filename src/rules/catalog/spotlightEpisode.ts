type Numbered = Readonly<{ number: number }>

/** The first episode of a work, or what comes nearest to one; null when there is nothing to play. */
export function spotlightEpisode<Episode extends Numbered>(episodes: readonly Episode[]): Episode | null {
  const inOrder = [...episodes].sort((a, b) => a.number - b.number)
  return inOrder.find(({ number }) => number > 0) ?? inOrder[0] ?? null
}
