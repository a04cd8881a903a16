import { randomBytes } from 'node:crypto'
import { HttpError } from '../http/httpError'
import { identityCheckResultOf } from '../identity'
import { ageStatusOf, requiredMethod } from '../records/ageProof'
import type { Account, World } from '../world/createWorld'
import { signedIn, type Handlers } from './handler'

const ATTEMPT_MS = 600_000

const conflict = (code: string, message: string) => new HttpError(409, code, message)

/**
 * Ends the account's identity check with this id. Throws if the account has no such check, or if the check
 * has expired.
 */
function takeAttempt(account: Account, world: World, id: string) {
  const attempt = account.ageAttempt
  if (attempt?.id !== id) throw conflict('ADULT_VERIFICATION_NOT_FOUND', 'This verification was not started.')
  account.ageAttempt = null
  if (attempt.until <= world.clock()) {
    throw conflict('ADULT_VERIFICATION_EXPIRED', 'This verification took too long.')
  }
}

export const ageVerificationHandlers: Handlers = {
  adultVerificationStatus: call => ageStatusOf({ ...call, account: signedIn(call) }),

  declareAdultVerification: call => {
    const account = signedIn(call)
    if (requiredMethod(call) !== 'DECLARATION') {
      throw conflict('ADULT_VERIFICATION_CHANNEL_INVALID', 'Here the phone has to be checked.')
    }
    account.ageProof = { method: 'DECLARATION', at: call.world.clock() }
    return ageStatusOf(call)
  },

  startAdultVerification: call => {
    const id = `vordaav_${randomBytes(16).toString('hex')}`
    const until = call.world.clock() + ATTEMPT_MS
    signedIn(call).ageAttempt = { id, until }
    return { merchantUid: id, impCode: 'imp-sample', expiresAt: new Date(until).toISOString() }
  },

  completeAdultVerification: call => {
    const account = signedIn(call)
    takeAttempt(account, call.world, call.body.merchantUid)
    const checkResult = identityCheckResultOf(call.body.impUid)
    if (!checkResult)
      throw conflict('ADULT_VERIFICATION_RESULT_INVALID', 'The identity service knows no such check.')
    account.underage = checkResult === 'minor'
    if (account.underage) throw conflict('ADULT_VERIFICATION_UNDERAGE', 'The viewer is too young.')
    account.ageProof = { method: 'PORTONE', at: call.world.clock() }
    return ageStatusOf(call)
  },
}
