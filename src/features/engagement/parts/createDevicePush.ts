import type { AskAs } from '@/client/createAsk'
import { CLIENT_FEATURES } from '@/contract/clientHeaders'
import { APP_PUSH_OPT_OUT_ACTION, APP_PUSH_PROMO_CATEGORY } from '@/contract/pushAndRewards'
import type { UiLocale } from '@/copy/locales'
import type { PushPermissionResponse, PushClient } from '@/platform/push'
import type { SecureStore } from '@/platform/secureStore'
import { answerWithin } from '@/rules/answerWithin'
import { createStore } from '@/rules/createStore'
import { createTaskQueue } from '@/rules/createTaskQueue'
import {
  NEW_PROMPT,
  parsePromptState,
  pushPermission,
  shouldOfferFollow,
  type PushPermission,
  type PushPromptState,
} from '@/rules/engagement/pushPrompt'

const ASKED_KEY = 'vorda_push_prompt'
const PROMO_KEY = 'vorda_push_promo_consent_at'
const NIGHT_KEY = 'vorda_push_night_consent_at'
const TOKEN_TIMEOUT_MS = 8000

export interface DevicePushState {
  permission: PushPermission
  promoConsentAt: string | null
  nightConsentAt: string | null
}

/** The viewer or guest for whom the phone is registered. */
export interface PushRecipient {
  viewerId: string | null
  locale: UiLocale
}

interface Choices {
  promoConsent?: boolean
  nightConsent?: boolean
}

interface DevicePushServices {
  phone: PushClient
  store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>
  askAs: AskAs
}

const returnNull = () => null
const ignore = () => {}

/** Registers this phone for notifications. The consents are given for the phone, not for an account. */
export function createDevicePush({ phone, store, askAs }: DevicePushServices) {
  const state = createStore<DevicePushState>({
    permission: 'undetermined',
    promoConsentAt: null,
    nightConsentAt: null,
  })
  const change = (part: Partial<DevicePushState>) => state.set({ ...state.get(), ...part })
  const read = (key: string) => store.getItemAsync(key).catch(returnNull)
  const write = (key: string, value: string) => store.setItemAsync(key, value).catch(ignore)

  let currentRecipient: PushRecipient | null = null
  let token: string | null = null
  // How often and when the app asked about notifications. Null until loaded. Not in `state`, because no page
  // shows it.
  let promptState: PushPromptState | null = null

  const deviceToken = () => answerWithin(phone.deviceToken(), TOKEN_TIMEOUT_MS, null).catch(returnNull)

  async function send({ viewerId, locale }: PushRecipient, choices: Choices) {
    token ??= await deviceToken()
    if (!token) return null
    const response = await askAs(viewerId)<'registerAppPushDevice'>('/api/app/push-device', {
      // The phone app exists only for Android.
      body: { token, platform: 'ANDROID', locale, features: [...CLIENT_FEATURES], ...choices },
      ifLost: 'sendAgain',
    })
    const { promoConsentAt, nightConsentAt = null } = response
    change({ promoConsentAt, nightConsentAt })
    await write(PROMO_KEY, promoConsentAt ?? '')
    await write(NIGHT_KEY, nightConsentAt ?? '')
    return { promoConsentAt, nightConsentAt }
  }

  // Sends one registration after another. Otherwise an older one could arrive last and undo a consent.
  const enqueue = createTaskQueue()
  const register = (recipient: PushRecipient, choices: Choices = {}) =>
    enqueue(() => send(recipient, choices))

  function updatePermission(response: PushPermissionResponse | null) {
    const permission = pushPermission(response?.status, response?.canAskAgain)
    if (permission !== state.get().permission) change({ permission })
    return permission
  }
  const readPermission = async () => updatePermission(await phone.permission().catch(returnNull))

  /** `done` is true when the phone's permission dialog opens. */
  async function recordPrompt(done: boolean) {
    promptState = { asked: (promptState ?? NEW_PROMPT).asked + 1, lastAskedAt: Date.now(), done }
    await write(ASKED_KEY, JSON.stringify(promptState))
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    register,
    recordPrompt,

    async loadPromptState() {
      const storedState = parsePromptState(await read(ASKED_KEY))
      promptState ??= storedState
    },
    /** Returns whether to offer notifications right after the viewer has followed something. */
    offersFollow: (signedIn: boolean) => shouldOfferFollow(signedIn, state.get().permission, promptState),

    /**
     * Loads the stored consents, and registers the phone for `next` if notifications are allowed. Stops when
     * `start` is called again or `stop` is called.
     */
    async start(next: PushRecipient, words: { channel: string; optOut: string }) {
      currentRecipient = next
      const isCurrent = () => currentRecipient === next
      const promoConsentAt = await read(PROMO_KEY)
      if (isCurrent() && promoConsentAt) change({ promoConsentAt })
      const nightConsentAt = await read(NIGHT_KEY)
      if (isCurrent() && nightConsentAt) change({ nightConsentAt })
      if (!isCurrent()) return
      const optOutButton = { id: APP_PUSH_OPT_OUT_ACTION, title: words.optOut }
      await phone.setCategory(APP_PUSH_PROMO_CATEGORY, optOutButton).catch(ignore)
      if ((await readPermission()) !== 'granted' || !isCurrent()) return
      await phone.setChannel(words.channel).catch(ignore)
      if (isCurrent()) await register(next).catch(ignore)
    },
    stop: () => void (currentRecipient = null),

    /** Call when the viewer may have changed the permission in the phone's settings. */
    async refreshPermission() {
      if ((await readPermission()) === 'granted' && currentRecipient)
        await register(currentRecipient).catch(ignore)
    },

    /**
     * Opens the phone's permission dialog, and registers the phone if notifications are allowed. The returned
     * `consents` are null if the phone was not registered.
     */
    async enable(recipient: PushRecipient, channel: string, promo?: boolean, night = false) {
      await recordPrompt(true)
      const permission = updatePermission(await phone.askPermission().catch(returnNull))
      if (permission !== 'granted') return { permission, consents: null }
      await phone.setChannel(channel).catch(ignore)
      // A consent that is left out stays as it is.
      const choices = {
        ...(promo !== undefined && { promoConsent: promo }),
        ...(promo && { nightConsent: night }),
      }
      return { permission, consents: await register(recipient, choices).catch(returnNull) }
    },
  }
}
