import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { ADULT_AGE } from './ageRules'

const PLAIN_TEXTS = [
  'rentTitle',
  'verifyAction',
  'title',
  'busy',
  'signIn',
  'playerTitle',
  'unavailable',
  'externalFailed',
  'providerHelp',
  'retry',
  'back',
  'cancel',
  'privacy',
  'close',
  'confirmTitle',
  'phoneDescription',
  'phoneNeeded',
  'carrier',
  'accountProof',
  'accountProofDetail',
  'privacyDetails',
  'declarationDescription',
  'confirmAge',
  'cancelAction',
  'legalConfirmation',
  'checking',
  'checkingNote',
  'preparing',
  'completeTitle',
  'completeDescription',
  'declarationComplete',
  'date',
  'method',
  'declarationMethod',
  'phoneMethod',
  'home',
  'resume',
  'otherStories',
  'failedTitle',
  'failedDescription',
  'ownPhone',
  'tryVerification',
  'contact',
  'verifiedState',
  'confirmedState',
  'unverifiedState',
  'expiredState',
  'expiry',
  'name',
  'birthDate',
  'status',
  'notCollected',
  'deletedWithAccount',
  'declarationPrivacy',
  'needsPhone',
  'later',
  'detailsAction',
  'renew',
  'rentNote',
  'rentBalance',
  'rentalHeading',
  'rentAfterBalance',
  'rentNoRefund',
] as const

const TEXTS_WITH_AGE = [
  'declaration',
  'postGateTitle',
  'phoneTitle',
  'underageTitle',
  'underageDescription',
  'loginNote',
  'gateTitle',
] as const

type Texts = Readonly<Record<(typeof PLAIN_TEXTS)[number] | (typeof TEXTS_WITH_AGE)[number], string>>

export type AdultVerificationCopy = Texts &
  Readonly<{
    countdown(seconds: number): string
    rentItem(item: string): string
    resumeItem(item: string): string
    /** `count` is already formatted for the locale. */
    coinAmount(count: string): string
  }>

export function adultVerificationCopy(locale: UiLocale, age: number = ADULT_AGE): AdultVerificationCopy {
  const texts = Object.fromEntries([
    ...PLAIN_TEXTS.map(name => [name, message(locale, `adultVerification.${name}`)]),
    ...TEXTS_WITH_AGE.map(name => [name, message(locale, `adultVerification.${name}`, { age })]),
  ]) as Texts
  return {
    ...texts,
    countdown: seconds => message(locale, 'adultVerification.countdown', { seconds }),
    rentItem: item => message(locale, 'adultVerification.rentItem', { item }),
    resumeItem: item => message(locale, 'adultVerification.resumeItem', { item }),
    coinAmount: count => message(locale, 'adultVerification.coinAmount', { count }),
  }
}

export const verificationWords = adultVerificationCopy
