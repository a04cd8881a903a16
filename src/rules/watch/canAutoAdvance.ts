type EpisodeEnd = Readonly<{
  ended: boolean
  /** The viewer's setting. */
  enabled: boolean
  /** Stopped for this end of the episode. */
  canceled: boolean
  /** The next episode can be watched right away. */
  playable: boolean
  /** Something lies open over the player. */
  held: boolean
}>

/** Whether the next episode may start by itself; the countdown to it runs as long as this holds. */
export const canAutoAdvance = ({ ended, enabled, canceled, playable, held }: EpisodeEnd): boolean =>
  ended && enabled && !canceled && playable && !held
