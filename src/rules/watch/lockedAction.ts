import type { Playback } from '@/contract/works'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { signInPath } from '@/rules/auth/signInPath'
import { watchPath } from './watchPath'

export type LockedAction =
  | Readonly<{ kind: 'verify-age' | 'sign-in'; onPress: () => void }>
  | Readonly<{ kind: 'rent'; busy: boolean; onPress: () => void }>
  | Readonly<{ kind: 'none' }>

type LockedActionInput = Readonly<{
  playback: Pick<Playback, 'access'>
  /** Id of the episode that the screen shows. */
  id: string
  signedIn: boolean
  /** Starts a rental; null while none is offered. */
  rent: (() => void) | null
  rentBusy: boolean
  navigate: (path: string) => void
}>

/** Returns the next step towards watching a locked episode: verify the age, rent or sign in. */
export function lockedAction({
  playback,
  id,
  signedIn,
  rent,
  rentBusy,
  navigate,
}: LockedActionInput): LockedAction {
  const { reason, priceCoins } = playback.access
  const returnPath = watchPath(id)
  if (reason === ADULT_VERIFICATION_REASON) {
    // With `intent=rent`, the rental sheet opens after the verification.
    const intent = priceCoins ? 'intent=rent&' : ''
    return {
      kind: 'verify-age',
      onPress: () => navigate(`/verify-age?${intent}next=${encodeURIComponent(returnPath)}`),
    }
  }
  if (rent) return { kind: 'rent', busy: rentBusy, onPress: rent }
  // A signed-in viewer without `rent` can't rent this episode.
  if (signedIn) return { kind: 'none' }
  return { kind: 'sign-in', onPress: () => navigate(signInPath(returnPath)) }
}
