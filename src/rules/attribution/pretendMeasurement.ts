/** Names that the app shares with the local service's page, which simulates the measurement service. */
export const PRETEND_MEASUREMENT_STORAGE_KEYS = {
  /** The `BroadcastChannel` that sends campaign links to the open app. */
  channel: 'vorda-pretend-measurement',
  /** The `localStorage` key of the events that the app has tracked. */
  eventsKey: 'vorda-pretend-measured',
} as const
