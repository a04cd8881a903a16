type EpisodeEnd = Readonly<{
  ended: boolean
  /** The viewer's autoplay setting. */
  enabled: boolean
  /** True when the viewer has cancelled the countdown. */
  canceled: boolean
  /** True when the next episode can be watched right away. */
  playable: boolean
  /** True while something is open over the player. */
  held: boolean
}>

/** True while the countdown to the next episode may run. The next episode starts when the countdown ends. */
export const canAutoAdvance = ({ ended, enabled, canceled, playable, held }: EpisodeEnd): boolean =>
  ended && enabled && !canceled && playable && !held
