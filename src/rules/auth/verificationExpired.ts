import type { AdultVerificationStatus } from '@/contract/adultVerification'

/** Whether an age was proved once and has to be proved again. */
export const verificationExpired = (
  { verified, expiresAt }: Pick<AdultVerificationStatus, 'verified' | 'expiresAt'>,
  now = Date.now(),
): boolean => !verified && !!expiresAt && Date.parse(expiresAt) <= now
