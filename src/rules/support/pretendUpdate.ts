/** Where the local service's own page leaves an update for the app in another tab of the browser. */
export const PRETEND_UPDATE = {
  /** The id of the update that is offered, or `ROLLBACK`. */
  offerKey: 'vorda-pretend-update',
  rollback: 'rollback',
} as const
