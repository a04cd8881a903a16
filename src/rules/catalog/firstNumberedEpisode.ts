type Numbered = Readonly<{ number: number }>

/**
 * Returns the episode with the lowest number above 0. If there is none, returns the first other item, such as
 * the trailer.
 */
export function firstNumberedEpisode<Episode extends Numbered>(episodes: readonly Episode[]): Episode | null {
  const inOrder = [...episodes].sort((a, b) => a.number - b.number)
  return inOrder.find(({ number }) => number > 0) ?? inOrder[0] ?? null
}
