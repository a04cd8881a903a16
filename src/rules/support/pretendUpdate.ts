/**
 * The local service's page writes this `localStorage` entry to offer a fake update to the app in another
 * browser tab.
 */
export const PRETEND_UPDATE = {
  /**
   * Key of the entry. Its value is the id of the offered update, or "rollback" to return to the installed
   * version.
   */
  offerKey: 'vorda-pretend-update',
  rollback: 'rollback',
} as const
