/**
 * How the local service's page offers a fake update to the app in another tab: `offerKey` is a `localStorage`
 * key.
 */
export const PRETEND_UPDATE = {
  /** Stores the id of the offered update, or the value of `rollback`. */
  offerKey: 'vorda-pretend-update',
  rollback: 'rollback',
} as const
