import type { Ask } from '@/client/createAsk'
import type { PushPreferences, PushPreferencesInput } from '@/contract/pushAndRewards'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { createStore } from '@/rules/createStore'
import { consentResultNotice } from '@/rules/engagement/consentResultNotice'
import { tryOr } from '@/rules/tryOr'
import type { PushSetup } from '../usePushSetup'

export type PushSetupState = Pick<
  PushSetup,
  'error' | 'busyAction' | 'open' | 'stage' | 'notice' | 'askOnClose'
>

/** What is needed to save a change and to tell the viewer about it. */
interface ChangeContext {
  locale: UiLocale
  /** The consents that belong to this phone and not to the account. */
  consents: { promo: boolean; night: boolean }
  /** The preferences that the service has stored. Null until loaded. */
  preferences: PushPreferences | null
  cachePreferences: (preferences: PushPreferences) => void
  toast: (text: string) => void
}

export const PUSH_PREFERENCES_PATH = '/api/me/push-preferences'

/**
 * One viewer's notification preferences and the reward for choosing them. Only one change runs at a time, and
 * responses after `end` are ignored.
 */
export function createPushSetup(viewerId: string | null, ask: Ask) {
  const state = createStore<PushSetupState>({
    error: null,
    busyAction: null,
    open: false,
    stage: 'choices',
    notice: null,
    askOnClose: false,
  })
  // True after `end`, which is called when the viewer changes.
  let ended = false
  let writing = false
  // True when the phone's permission dialog has to open as soon as the closing sheet is hidden.
  let asksWhenHidden = false
  const setState = (part: Partial<PushSetupState>) => {
    if (!ended) state.set({ ...state.get(), ...part })
  }

  /** Does nothing for guests or while another change is running. `work` must not reject. */
  async function runExclusively(busyAction: 'save' | 'claim', work: () => Promise<void>) {
    if (viewerId === null || writing) return
    writing = true
    setState({ busyAction, error: null })
    await work()
    writing = false
    setState({ busyAction: null })
  }

  /**
   * Returns a text that says what has changed, or null if formatting it fails. The viewer then sees a general
   * text.
   */
  const changeNotice = (next: PushPreferences, { locale, consents, preferences }: ChangeContext) =>
    tryOr(() => consentResultNotice(locale, preferences, next, new Date(), consents), null)

  /** Returns the saved preferences, or null after a failure or after `end`. */
  async function send(body: PushPreferencesInput, context: ChangeContext) {
    const savedPreferences = await ask<'updatePushPreferences'>(PUSH_PREFERENCES_PATH, {
      method: 'PATCH',
      body,
      ifLost: 'sendAgain',
    }).catch(() => null)
    // Another viewer may be signed in now, and must not get these preferences.
    if (ended) return null
    if (!savedPreferences) {
      setState({ error: message(context.locale, 'pushSetup.error') })
      return null
    }
    const notice = changeNotice(savedPreferences, context)
    context.cachePreferences(savedPreferences)
    setState({ notice })
    context.toast(notice ?? message(context.locale, 'pushSetup.saved'))
    return savedPreferences
  }

  async function claimReward(preferences: PushPreferences, { cachePreferences }: ChangeContext) {
    const { enabled, claimed } = preferences.reward
    // There is no reward to claim, so the setup is complete.
    if (!enabled || claimed) return setState({ stage: 'success' })
    const response = await ask<'claimPushSetupReward', Pick<PushPreferences, 'reward'>>(
      `${PUSH_PREFERENCES_PATH}/reward`,
      {
        body: {},
        async ifLost() {
          const { reward } = await ask<'pushPreferences'>(PUSH_PREFERENCES_PATH)
          return reward.claimed ? { reward } : null
        },
      },
    ).catch(() => null)
    if (!response) return setState({ stage: 'rewardError' })
    if (!ended) cachePreferences({ ...preferences, reward: response.reward })
    setState({ stage: 'success' })
  }

  const save = (body: PushPreferencesInput, context: ChangeContext) =>
    runExclusively('save', async () => {
      const savedPreferences = await send(body, context)
      if (!savedPreferences) return
      setState({ busyAction: 'claim' })
      await claimReward(savedPreferences, context)
    })

  const leave = () => {
    asksWhenHidden ||= state.get().askOnClose
    setState({ askOnClose: false, open: false })
  }

  return {
    viewerId,
    get: state.get,
    subscribe: state.subscribe,
    save,

    update: (body: PushPreferencesInput, context: ChangeContext) =>
      runExclusively('save', async () => void (await send(body, context))),

    async confirmAll(context: ChangeContext, mayAskPhone: () => boolean) {
      if (writing) return
      // The first answer takes over this phone's consent to notifications at night, if it has one.
      const isFirstAnswer = !context.preferences?.completedAt
      await save(
        { discoveryEnabled: true, ...(isFirstAnswer && context.consents.night && { nightEnabled: true }) },
        context,
      )
      if (state.get().stage === 'success' && mayAskPhone()) setState({ askOnClose: true })
    },

    async claim(context: ChangeContext) {
      const { preferences } = context
      if (preferences) await runExclusively('claim', () => claimReward(preferences, context))
    },

    show(preferences: PushPreferences | null) {
      const isRewardDue =
        preferences?.completedAt && preferences.reward.enabled && !preferences.reward.claimed
      // In the stage `rewardError`, the sheet has the button that claims the reward.
      const stage = isRewardDue ? 'rewardError' : 'choices'
      setState({ error: null, notice: null, askOnClose: false, stage, open: true })
    },

    close() {
      if (!writing) leave()
    },

    /** Closes the sheet because another page has opened. A save that is running continues. */
    leave,

    /** Closes the sheet and then opens the phone's permission dialog. */
    enable() {
      asksWhenHidden = true
      setState({ open: false })
    },

    /** Call when the sheet has closed. Returns true if the phone's permission dialog has to open now. */
    hidden() {
      const asksNow = asksWhenHidden && !ended
      asksWhenHidden = false
      return asksNow
    },

    end: () => void (ended = true),
  }
}
