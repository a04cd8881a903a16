/** The measurement of this device. Nobody has been asked for their consent, so it is not live and records nothing. */
export const deviceMmp = {
  snapshot: (): { live: boolean } => ({ live: false }),
  trackAuth: (_event: 'sign_up' | 'sign_in'): void => {},
}
