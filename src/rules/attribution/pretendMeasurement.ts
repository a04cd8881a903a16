/** How the local service's own page plays the measurement service for the app in the same browser. */
export const PRETEND_MEASUREMENT = {
  /** Brings the link of a campaign to the open app. */
  channel: 'vorda-pretend-measurement',
  /** Holds what the app has told, as lines of text. */
  eventsKey: 'vorda-pretend-measured',
} as const
