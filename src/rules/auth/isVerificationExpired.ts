import type { AdultVerificationStatus } from '@/contract/adultVerification'

export const isVerificationExpired = (
  { verified, expiresAt }: Pick<AdultVerificationStatus, 'verified' | 'expiresAt'>,
  now = Date.now(),
): boolean => !verified && !!expiresAt && Date.parse(expiresAt) <= now
