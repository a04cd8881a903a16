type Numbered = Readonly<{ number: number }>

/** Returns the first numbered episode, or else the first item. Null when there is none. */
export function firstNumberedEpisode<Episode extends Numbered>(episodes: readonly Episode[]): Episode | null {
  const inOrder = [...episodes].sort((a, b) => a.number - b.number)
  return inOrder.find(({ number }) => number > 0) ?? inOrder[0] ?? null
}
