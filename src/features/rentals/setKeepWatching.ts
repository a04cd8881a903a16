import { ask } from '@/client/ask'
import { SKIP_CONFIRM_CONSENT_VERSION } from '@/rules/rentals/skipConfirm'

const SETTINGS = '/api/beta/rental-settings'

/** Lets the app rent without asking, or ends that. Only the first needs the viewer's consent. */
export const setKeepWatching = (on: boolean, expectedViewer: string) =>
  ask<'updateRentalSettings'>(SETTINGS, {
    method: 'PUT',
    body: { skipRentalConfirm: on, ...(on && { consentVersion: SKIP_CONFIRM_CONSENT_VERSION }) },
    expectedViewer,
    ifLost: 'sendAgain',
  })
