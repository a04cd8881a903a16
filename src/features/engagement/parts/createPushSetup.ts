import type { Ask } from '@/client/createAsk'
import { heldAtLast } from '@/client/heldAtLast'
import { isUnanswered } from '@/client/http/ClientError'
import type { PushPreferences, PushPreferencesInput } from '@/contract/pushAndRewards'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { createStore } from '@/rules/createStore'
import { consentResultNotice } from '@/rules/engagement/consentResultNotice'
import type { PushSetup } from '../usePushSetup'

export type PushSetupState = Pick<
  PushSetup,
  'preferences' | 'loading' | 'error' | 'busyAction' | 'open' | 'stage' | 'notice' | 'askOnClose'
>

/** What holds at the moment of a change. */
interface Now {
  locale: UiLocale
  /** What the phone itself has agreed to. */
  consents: { promo: boolean; night: boolean }
  tell: (text: string) => void
}

const ADDRESS = '/api/me/push-preferences'

/** One viewer's choice of news and the coins for it. One change at a time; what arrives after `end` is dropped. */
export function createPushSetup(viewerId: string | null, ask: Ask) {
  const state = createStore<PushSetupState>({
    preferences: null,
    loading: viewerId !== null,
    error: null,
    busyAction: null,
    open: false,
    stage: 'choices',
    notice: null,
    askOnClose: false,
  })
  let ended = false
  let writing = false
  /** The newest load; a change outdates every one before it. */
  let loads = 0
  let asksWhenHidden = false
  const change = (part: Partial<PushSetupState>) => {
    if (!ended) state.set({ ...state.get(), ...part })
  }

  async function load(locale: UiLocale): Promise<void> {
    if (viewerId === null || writing) return
    const own = ++loads
    change({ loading: true, error: null })
    const outcome = await ask<'pushPreferences'>(ADDRESS, { expectedViewer: viewerId }).then(
      preferences => ({ preferences }),
      () => ({ error: message(locale, 'pushSetup.loadError') }),
    )
    if (own === loads) change({ ...outcome, loading: false })
  }

  /** Runs a change unless another one is under way. */
  async function alone(busyAction: 'save' | 'claim', work: (viewer: string) => Promise<void>) {
    if (viewerId === null || writing) return
    writing = true
    loads += 1
    change({ loading: false, busyAction, error: null })
    await work(viewerId)
    writing = false
    change({ busyAction: null })
  }

  function noticeOf(next: PushPreferences, { locale, consents }: Now) {
    try {
      return consentResultNotice(locale, state.get().preferences, next, new Date(), consents)
    } catch {
      return null // the change is confirmed in fewer words
    }
  }

  /**
   * The service may hold a change that nobody has answered. What somebody has agreed to shows as the service holds it,
   * as soon as it says so; a newer load or change says it, too.
   */
  async function lookLater(body: PushPreferencesInput, expectedViewer: string) {
    const own = loads
    const preferences = await heldAtLast(
      () => ask<'pushPreferences'>(ADDRESS, { expectedViewer }),
      () => !ended && own === loads,
    )
    if (!preferences) return
    const isTaken = Object.entries(body).every(([name, on]) => Reflect.get(preferences, name) === on)
    change({ preferences, ...(isTaken && { error: null }) })
  }

  /** Null when the service has not taken the choices. */
  async function send(body: PushPreferencesInput, expectedViewer: string, now: Now) {
    const saved = await ask<'updatePushPreferences'>(ADDRESS, {
      method: 'PATCH',
      body,
      expectedViewer,
      ifLost: 'sendAgain',
    }).catch((failure: unknown) => {
      if (isUnanswered(failure)) void lookLater(body, expectedViewer)
      return null
    })
    if (ended) return null
    if (!saved) {
      change({ error: message(now.locale, 'pushSetup.error') })
      return null
    }
    const notice = noticeOf(saved, now)
    change({ preferences: saved, notice })
    now.tell(notice ?? message(now.locale, 'pushSetup.saved'))
    return saved
  }

  async function grant(preferences: PushPreferences, expectedViewer: string) {
    const { enabled, claimed } = preferences.reward
    if (!enabled || claimed) return change({ stage: 'success' })
    const answer = await ask<'claimPushSetupReward', Pick<PushPreferences, 'reward'>>(`${ADDRESS}/reward`, {
      body: {},
      expectedViewer,
      async ifLost() {
        const { reward } = await ask<'pushPreferences'>(ADDRESS, { expectedViewer })
        return reward.claimed ? { reward } : null
      },
    }).catch(() => null)
    if (!answer) return change({ stage: 'rewardError' })
    change({ preferences: { ...preferences, reward: answer.reward }, stage: 'success' })
  }

  const save = (body: PushPreferencesInput, now: Now) =>
    alone('save', async viewer => {
      const saved = await send(body, viewer, now)
      if (!saved) return
      change({ busyAction: 'claim' })
      await grant(saved, viewer)
    })

  const leave = () => {
    asksWhenHidden ||= state.get().askOnClose
    change({ askOnClose: false, open: false })
  }

  return {
    viewerId,
    get: state.get,
    subscribe: state.subscribe,
    load,
    save,

    update: (body: PushPreferencesInput, now: Now) =>
      alone('save', async viewer => void (await send(body, viewer, now))),

    async confirmAll(now: Now, mayAskPhone: () => boolean) {
      if (writing) return
      const first = !state.get().preferences?.completedAt
      await save({ discoveryEnabled: true, ...(first && now.consents.night && { nightEnabled: true }) }, now)
      if (state.get().stage === 'success' && mayAskPhone()) change({ askOnClose: true })
    },

    async claim() {
      const { preferences } = state.get()
      if (preferences) await alone('claim', viewer => grant(preferences, viewer))
    },

    show(locale: UiLocale) {
      const { preferences } = state.get()
      const owed = preferences?.completedAt && preferences.reward.enabled && !preferences.reward.claimed
      const stage = owed ? 'rewardError' : 'choices'
      change({ error: null, notice: null, askOnClose: false, stage, open: true })
      if (!preferences) void load(locale)
    },

    close() {
      if (!writing) leave()
    },

    /** Another page has opened: the sheet goes, and a change that is under way ends without it. */
    leave,

    /** Closes, and goes on to the phone's own question. */
    enable() {
      asksWhenHidden = true
      change({ open: false })
    },

    /** True when the phone's own question comes next. */
    hidden() {
      const next = asksWhenHidden && !ended
      asksWhenHidden = false
      return next
    },

    end: () => void (ended = true),
  }
}
