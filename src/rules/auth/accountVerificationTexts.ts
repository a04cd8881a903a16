import type { AdultVerificationStatus } from '@/contract/adultVerification'
import type { AdultVerificationCopy } from './adultVerificationCopy'
import { isVerificationExpired } from './isVerificationExpired'

/**
 * The account page's texts about the age verification. `verify` is the label of the button that starts a
 * verification, or null when the viewer needs none.
 */
export function accountVerificationTexts(
  status: AdultVerificationStatus,
  copy: AdultVerificationCopy,
  now = Date.now(),
) {
  const declared = status.method === 'DECLARATION'
  const notes = [
    declared ? copy.declarationPrivacy : copy.notCollected,
    copy.deletedWithAccount,
    copy.accountProofDetail,
  ]
  if (status.verified) {
    const title = declared ? copy.confirmedState : copy.completeTitle
    return { title, description: copy.completeDescription, notes, verify: null }
  }
  const isExpired = isVerificationExpired(status, now)
  const phoneNeeded = declared && status.requiredMethod === 'PORTONE'
  return {
    title: isExpired ? copy.expiredState : copy.unverifiedState,
    description: phoneNeeded ? copy.needsPhone : copy.phoneDescription,
    notes,
    verify: isExpired ? copy.renew : copy.verifyAction,
  }
}
