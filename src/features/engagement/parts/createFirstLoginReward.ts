import type { AskAs } from '@/client/createAsk'
import { isUnanswered } from '@/client/http/ClientError'
import type { RetryQueue } from '@/client/retryQueue'
import type { SecureStore } from '@/platform/secureStore'
import { createStore } from '@/rules/createStore'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { createAppRewardState, type AppRewardClaimResult } from '@/rules/engagement/createAppRewardState'
import { noticeKey } from '@/rules/engagement/noticeKey'
import { rewardTimeZone } from '@/rules/engagement/rewardTimeZone'

const ADDRESS = '/api/beta/app-login-reward'

interface FirstLoginRewardServices {
  askAs: AskAs
  store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>
  calendarTimeZone: () => string | null
  retryQueue: Pick<RetryQueue, 'add'>
}

/**
 * Claims the reward for each viewer who signs in. The device stores whether the viewer has seen the notice
 * about it.
 */
export function createFirstLoginReward({
  askAs,
  store,
  calendarTimeZone,
  retryQueue,
}: FirstLoginRewardServices) {
  // Writes the values in the order of the calls, so that the latest one stays stored.
  const enqueue = createTaskQueue()
  const write = (viewerId: string, value: 'pending' | 'seen') =>
    enqueue(() => store.setItemAsync(noticeKey(viewerId), value)).catch(() => {}) // at worst, the notice shows again

  const loadStatus = (viewerId: string) => askAs(viewerId)<'appLoginReward'>(ADDRESS)

  const machine = createAppRewardState({
    // This request doesn't use `useRead`, which retries by itself. If it gets no response, it is therefore
    // added to the retry queue here.
    status: viewerId =>
      loadStatus(viewerId).catch((failure: unknown) => {
        if (isUnanswered(failure)) retryQueue.add(machine, machine.run)
        throw failure
      }),
    claim: viewerId => {
      const timeZone = rewardTimeZone(calendarTimeZone)
      const body = timeZone ? { timeZone } : {}
      return askAs(viewerId)<'claimAppLoginReward', AppRewardClaimResult>(`${ADDRESS}/claims`, {
        body,
        async ifLost() {
          const currentStatus = await loadStatus(viewerId)
          return currentStatus.claimed ? { claimed: true, status: currentStatus } : null
        },
      })
    },
    onEligible: viewerId => write(viewerId, 'pending'),
  })

  const readState = () => ({
    state: machine.get(),
    pendingFreshGrant: machine.hasFreshGrant(),
    pendingNotice: machine.hasPendingNotice(),
  })
  const view = createStore(readState())
  machine.subscribe(() => view.set(readState()))

  let changeCount = 0
  async function setViewer(viewerId: string | null) {
    const changeNumber = ++changeCount
    // Resets the state even if the viewer stays the same.
    machine.setViewer(null)
    machine.setViewer(viewerId)
    if (viewerId === null) return
    const storedNotice = await enqueue(() => store.getItemAsync(noticeKey(viewerId))).catch(() => null) // treated as missing
    if (changeNumber !== changeCount) return
    machine.restoreNotice(storedNotice === 'pending')
    await machine.run()
  }

  const refresh = () => (machine.get().status?.claimed ? machine.refresh() : machine.run())

  return {
    get: view.get,
    subscribe: view.subscribe,
    /** Switches to another viewer, or to a guest with null. */
    setViewer,
    retry: machine.run,
    refresh,
    consumeFreshGrant: machine.consumeFreshGrant,

    /**
     * Call after a sign-in. If the same viewer has signed in again, checks their reward again. For a new
     * viewer, `setViewer` does this.
     */
    authenticated(viewerId: string | null): void {
      if (viewerId === null || viewerId !== machine.get().viewerId) return
      void (machine.get().status?.claimed ? machine.refresh() : setViewer(viewerId))
    },

    dismissNotice(): void {
      const { viewerId } = machine.get()
      if (viewerId === null) return
      machine.dismissNotice()
      void write(viewerId, 'seen')
    },
  }
}
