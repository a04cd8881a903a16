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
  const known = consentsByWorld.get(world) ?? new Map<string, Consents>()
  consentsByWorld.set(world, known)
  return known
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
 * Returns when the consent was given, or null without consent. The time stays the same if `wanted` is
 * undefined or the person consents again.
 */
const consent = (wanted: boolean | undefined, held: string | null, now: string) =>
  wanted === undefined ? held : wanted ? (held ?? now) : null

function choose(held: PushPreferences, choices: PushPreferencesInput, now: string) {
  Object.assign(held, choices, {
    interestConsentAt: consent(choices.interestEnabled, held.interestConsentAt, now),
    discoveryConsentAt: consent(choices.discoveryEnabled, held.discoveryConsentAt, now),
    nightConsentAt: consent(choices.nightEnabled, held.nightConsentAt, now),
  })
  if (choices.discoveryEnabled !== undefined) held.completedAt ??= now
  return held
}

export const pushHandlers: Handlers = {
  registerAppPushDevice: ({ world, body }) => {
    const now = new Date(world.clock()).toISOString()
    const { promoConsentAt = null, nightConsentAt = null } = consentsByToken(world).get(body.token) ?? {}
    const consents = {
      promoConsentAt: consent(body.promoConsent, promoConsentAt, now),
      nightConsentAt: consent(body.nightConsent, nightConsentAt, now),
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
    choose(preferences(signedIn(call)), call.body, new Date(call.world.clock()).toISOString()),
  claimPushSetupReward: call => {
    const account = signedIn(call)
    const { reward: gift, completedAt } = preferences(account)
    const now = call.world.clock()
    const claimed = completedAt !== null && !gift.claimed
    if (claimed) {
      const { expiresAt } = reward(account, gift.coins, gift.validDays, now)
      gift.claimed = true
      gift.grantedAt = new Date(now).toISOString()
      gift.expiresAt = new Date(expiresAt).toISOString()
    }
    return { claimed, balance: account.coins, reward: gift }
  },
}
