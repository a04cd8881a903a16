import type { AdultVerificationMethod } from './ageRules'

export type VerificationStage =
  'intro' | 'guide' | 'rental' | 'checking' | 'preparing' | 'complete' | 'failed' | 'underage'

/** Returns the first stage. `intent` is the reason why the viewer has to prove their age. */
export function firstVerificationStage(intent: string | undefined): VerificationStage {
  if (intent === 'rent') return 'rental'
  return intent === 'creator' || intent === 'settings' ? 'guide' : 'intro'
}

/** Returns the method that the service requires. Until that is known, the locale decides. */
export const verificationMethod = (
  requiredMethod: AdultVerificationMethod | undefined,
  locale: string,
): AdultVerificationMethod => requiredMethod ?? (locale === 'ko' ? 'PORTONE' : 'DECLARATION')

/** Returns the stage that explains the verification method and starts it. */
export const introStageOf = (method: AdultVerificationMethod): VerificationStage =>
  method === 'DECLARATION' ? 'intro' : 'guide'

export const isWaitingStage = (stage: VerificationStage) => stage === 'checking' || stage === 'preparing'

type Facts = Readonly<{
  stage: VerificationStage
  method: AdultVerificationMethod
  signedIn: boolean
  /**
   * True when the app knows whether the viewer is signed in, which verification they need and, for a rental,
   * its price.
   */
  known: boolean
  locked: boolean
  /** True when the content behind the verification costs coins. */
  paid: boolean
}>

export type FullScreenVerificationStage = Exclude<VerificationStage, 'intro' | 'rental'>

type VerificationView =
  | Readonly<{ full: FullScreenVerificationStage }>
  | Readonly<{
      full: null
      sheet: 'resolving' | 'sign-in' | 'waiting' | 'rental' | 'declaration' | 'phone'
    }>

/** Returns the full-screen stage to show, or else the view inside the sheet. */
export function verificationView({ stage, method, signedIn, known, locked, paid }: Facts): VerificationView {
  const hasEnded = stage === 'underage' || stage === 'failed'
  if (hasEnded && signedIn) return { full: stage }
  // While `locked`, the current view stays, even if the status is loading again.
  if (!known && !locked) return { full: null, sheet: 'resolving' }
  if (!signedIn) return { full: null, sheet: 'sign-in' }
  if (method === 'PORTONE' && stage !== 'intro' && stage !== 'rental') return { full: stage }
  if (isWaitingStage(stage)) return { full: null, sheet: 'waiting' }
  if (stage === 'rental' && paid) return { full: null, sheet: 'rental' }
  return { full: null, sheet: method === 'DECLARATION' ? 'declaration' : 'phone' }
}
