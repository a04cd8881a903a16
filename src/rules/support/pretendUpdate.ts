/**
 * With this `localStorage` entry, the local service's page offers a fake update to the app in another tab.
 */
export const PRETEND_UPDATE = {
  /** Key of the entry. Its value is the id of the offered update, or the value of `rollback`. */
  offerKey: 'vorda-pretend-update',
  rollback: 'rollback',
} as const
