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
  let ended = false
  let writing = false
  let asksWhenHidden = false
  const change = (part: Partial<PushSetupState>) => {
    if (!ended) state.set({ ...state.get(), ...part })
  }

  async function runExclusively(busyAction: 'save' | 'claim', work: () => Promise<void>) {
    if (viewerId === null || writing) return
    writing = true
    change({ busyAction, error: null })
    await work()
    writing = false
    change({ busyAction: null })
  }

  /**
   * Returns a text that says what has changed, or null if formatting it fails. The viewer then sees a general
   * text.
   */
  const changeNotice = (next: PushPreferences, { locale, consents, preferences }: ChangeContext) =>
    tryOr(() => consentResultNotice(locale, preferences, next, new Date(), consents), null)

  /** Returns null when the preferences could not be saved. */
  async function send(body: PushPreferencesInput, now: ChangeContext) {
    const saved = await ask<'updatePushPreferences'>(PUSH_PREFERENCES_PATH, {
      method: 'PATCH',
      body,
      ifLost: 'sendAgain',
    }).catch(() => null)
    if (ended) return null
    if (!saved) {
      change({ error: message(now.locale, 'pushSetup.error') })
      return null
    }
    const notice = changeNotice(saved, now)
    now.cachePreferences(saved)
    change({ notice })
    now.toast(notice ?? message(now.locale, 'pushSetup.saved'))
    return saved
  }

  async function claimReward(preferences: PushPreferences, { cachePreferences }: ChangeContext) {
    const { enabled, claimed } = preferences.reward
    if (!enabled || claimed) return change({ stage: 'success' })
    const answer = await ask<'claimPushSetupReward', Pick<PushPreferences, 'reward'>>(
      `${PUSH_PREFERENCES_PATH}/reward`,
      {
        body: {},
        async ifLost() {
          const { reward } = await ask<'pushPreferences'>(PUSH_PREFERENCES_PATH)
          return reward.claimed ? { reward } : null
        },
      },
    ).catch(() => null)
    if (!answer) return change({ stage: 'rewardError' })
    if (!ended) cachePreferences({ ...preferences, reward: answer.reward })
    change({ stage: 'success' })
  }

  const save = (body: PushPreferencesInput, now: ChangeContext) =>
    runExclusively('save', async () => {
      const saved = await send(body, now)
      if (!saved) return
      change({ busyAction: 'claim' })
      await claimReward(saved, now)
    })

  const leave = () => {
    asksWhenHidden ||= state.get().askOnClose
    change({ askOnClose: false, open: false })
  }

  return {
    viewerId,
    get: state.get,
    subscribe: state.subscribe,
    save,

    update: (body: PushPreferencesInput, now: ChangeContext) =>
      runExclusively('save', async () => void (await send(body, now))),

    async confirmAll(now: ChangeContext, mayAskPhone: () => boolean) {
      if (writing) return
      const first = !now.preferences?.completedAt
      await save({ discoveryEnabled: true, ...(first && now.consents.night && { nightEnabled: true }) }, now)
      if (state.get().stage === 'success' && mayAskPhone()) change({ askOnClose: true })
    },

    async claim(now: ChangeContext) {
      const { preferences } = now
      if (preferences) await runExclusively('claim', () => claimReward(preferences, now))
    },

    show(preferences: PushPreferences | null) {
      const owed = preferences?.completedAt && preferences.reward.enabled && !preferences.reward.claimed
      const stage = owed ? 'rewardError' : 'choices'
      change({ error: null, notice: null, askOnClose: false, stage, open: true })
    },

    close() {
      if (!writing) leave()
    },

    /** Closes the sheet because another page has opened. A save that is running continues. */
    leave,

    /** Closes the sheet and then opens the phone's permission dialog. */
    enable() {
      asksWhenHidden = true
      change({ open: false })
    },

    /** Call when the sheet has closed. Returns true if the phone's permission dialog has to open now. */
    hidden() {
      const next = asksWhenHidden && !ended
      asksWhenHidden = false
      return next
    },

    end: () => void (ended = true),
  }
}
