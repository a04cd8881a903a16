import {
  PUSH_SETUP_COINS,
  PUSH_SETUP_VALID_DAYS,
  type PushPreferences,
  type PushPreferencesInput,
} from '@/contract/pushAndRewards'
import { reward } from '../records/wallet'
import type { World } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { signedIn, type Handlers } from './handler'

interface Consents {
  promoConsentAt: string | null
  nightConsentAt: string | null
}

/** The consents given on a phone, by its push token. */
const consentsByWorld = new WeakMap<World, Map<string, Consents>>()

function consentsByToken(world: World) {
  const consents = consentsByWorld.get(world) ?? new Map<string, Consents>()
  consentsByWorld.set(world, consents)
  return consents
}

const preferences = perAccount<PushPreferences>(() => ({
  interestEnabled: true,
  discoveryEnabled: false,
  nightEnabled: false,
  interestConsentAt: null,
  discoveryConsentAt: null,
  nightConsentAt: null,
  completedAt: null,
  reward: {
    enabled: true,
    coins: PUSH_SETUP_COINS,
    validDays: PUSH_SETUP_VALID_DAYS,
    claimed: false,
    grantedAt: null,
    expiresAt: null,
  },
}))

/**
 * Returns when the consent was given, or null without consent. The time stays the same if `isGranted` is
 * undefined or the person consents again.
 */
function consentTime(isGranted: boolean | undefined, currentTime: string | null, now: string) {
  if (isGranted === undefined) return currentTime
  return isGranted ? (currentTime ?? now) : null
}

function applyChoices(current: PushPreferences, choices: PushPreferencesInput, now: string) {
  Object.assign(current, choices, {
    interestConsentAt: consentTime(choices.interestEnabled, current.interestConsentAt, now),
    discoveryConsentAt: consentTime(choices.discoveryEnabled, current.discoveryConsentAt, now),
    nightConsentAt: consentTime(choices.nightEnabled, current.nightConsentAt, now),
  })
  if (choices.discoveryEnabled !== undefined) current.completedAt ??= now
  return current
}

export const pushHandlers: Handlers = {
  registerAppPushDevice: ({ world, body }) => {
    const now = new Date(world.clock()).toISOString()
    const { promoConsentAt = null, nightConsentAt = null } = consentsByToken(world).get(body.token) ?? {}
    const consents = {
      promoConsentAt: consentTime(body.promoConsent, promoConsentAt, now),
      nightConsentAt: consentTime(body.nightConsent, nightConsentAt, now),
    }
    consentsByToken(world).set(body.token, consents)
    return consents
  },
  removeAppPushDevice: ({ world, body }) => {
    consentsByToken(world).delete(body.token)
    return { ok: true }
  },

  pushPreferences: call => preferences(signedIn(call)),
  updatePushPreferences: call =>
    applyChoices(preferences(signedIn(call)), call.body, new Date(call.world.clock()).toISOString()),
  claimPushSetupReward: call => {
    const account = signedIn(call)
    const { reward: setupReward, completedAt } = preferences(account)
    const now = call.world.clock()
    const isEligible = completedAt !== null && !setupReward.claimed
    if (isEligible) {
      const { expiresAt } = reward(account, setupReward.coins, setupReward.validDays, now)
      setupReward.claimed = true
      setupReward.grantedAt = new Date(now).toISOString()
      setupReward.expiresAt = new Date(expiresAt).toISOString()
    }
    return { claimed: isEligible, balance: account.coins, reward: setupReward }
  },
}
