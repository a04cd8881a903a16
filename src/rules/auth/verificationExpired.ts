import type { AdultVerificationStatus } from '@/contract/adultVerification'

/** Whether the viewer's age verification has expired and must be renewed. */
export const verificationExpired = (
  { verified, expiresAt }: Pick<AdultVerificationStatus, 'verified' | 'expiresAt'>,
  now = Date.now(),
): boolean => !verified && !!expiresAt && Date.parse(expiresAt) <= now
