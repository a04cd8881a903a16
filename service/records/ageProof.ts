import type { AdultVerificationStatus } from '@/contract/adultVerification'
import { ADULT_AGE, adultVerificationCurrent, adultVerificationExpiresAt } from '@/rules/auth/ageRules'
import { verificationMethod } from '@/rules/auth/verificationView'
import type { Reader } from './reader'

export const requiredMethod = ({ locale }: Pick<Reader, 'locale'>) => verificationMethod(undefined, locale)

/**
 * True while the viewer's proof of age is valid. In languages that require an identity check by phone, a
 * declaration is not enough.
 */
export function isProvenAdult(reader: Reader): boolean {
  const proof = reader.account?.ageProof
  return (
    !!proof &&
    (proof.method === 'PORTONE' || requiredMethod(reader) === 'DECLARATION') &&
    adultVerificationCurrent(new Date(proof.at), new Date(reader.world.clock()))
  )
}

export function ageStatusOf(reader: Reader): AdultVerificationStatus {
  const { ageProof: proof = null, underage = false } = reader.account ?? {}
  return {
    verified: isProvenAdult(reader),
    verifiedAt: proof && new Date(proof.at).toISOString(),
    available: true,
    method: proof?.method ?? null,
    requiredMethod: requiredMethod(reader),
    expiresAt: proof && adultVerificationExpiresAt(proof.at).toISOString(),
    minimumAge: ADULT_AGE,
    /** Sample data, because the local service checks no identities. */
    identity: proof?.method === 'PORTONE' ? { maskedName: '김*나', maskedBirthDate: '199*.**.**' } : null,
    restriction: underage ? 'UNDERAGE' : null,
  }
}
