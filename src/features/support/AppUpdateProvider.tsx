import {
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
} from 'react'
import { useVorda } from '@/client/useVorda'
import { useFirstContentShown } from '@/features/engagement/firstContent'
import { useStore } from '@/features/wallet/StoreProvider'
import { appActivity } from '@/platform/appActivity'
import { secureStore } from '@/platform/secureStore'
import { updates, type DownloadedUpdate } from '@/platform/updates'
import { createUpdateController, type UpdateController } from '@/rules/support/createUpdateController'
import { updateSafe } from '@/rules/support/updateSafe'
import { AppVersionGate } from './parts/AppVersionGate'
import { UpdatePrompt } from './parts/UpdatePrompt'
import { AppUpdateContext, type AppUpdates } from './parts/useAppUpdate'

const DISMISSED_KEY = 'vorda.update.dismissed'

/** The app checks for updates by itself only if the last check was at least this long ago. */
const MIN_CHECK_INTERVAL_MS = 300_000

/** A rollback has no id, so it is identified by the update that it removes. */
const updateIdOf = (update: DownloadedUpdate) =>
  update.kind === 'new' ? update.id : `rollback:${updates.updateId ?? 'embedded'}`

const createAppController = () =>
  createUpdateController({
    enabled: updates.enabled,
    check: updates.check,
    async download() {
      const update = await updates.download()
      return update && updateIdOf(update)
    },
    reload: updates.restart,
    loadDismissed: () => secureStore.getItemAsync(DISMISSED_KEY),
    saveDismissed: id => secureStore.setItemAsync(DISMISSED_KEY, id),
  })

/**
 * Checks for an update when `isAllowed` becomes true, unless the last check was recent. `phoneCheckedAt` is
 * when the phone last checked.
 */
function useAutomaticCheck(controller: UpdateController, isAllowed: boolean, phoneCheckedAt: number) {
  const lastOwnCheck = useRef(0)
  const checkUnlessRecent = useEffectEvent((lastPhoneCheck: number) => {
    const now = Date.now()
    /** `Math.abs`, because the phone's clock may have been set back. */
    const isRecent = (at: number) => Math.abs(now - at) < MIN_CHECK_INTERVAL_MS
    if (isRecent(lastPhoneCheck) || isRecent(lastOwnCheck.current)) return
    lastOwnCheck.current = now
    void controller.check()
  })
  useEffect(() => {
    if (isAllowed) checkUnlessRecent(phoneCheckedAt)
  }, [isAllowed, phoneCheckedAt])
}

/**
 * Checks for updates of the app's code. Allows the restart that applies an update only when this interrupts
 * neither the viewer nor a purchase.
 */
export function AppUpdateProvider({ children }: { children: ReactNode }) {
  const { ready } = useVorda()
  const firstContentShown = useFirstContentShown()
  const store = useStore()
  const { busy: nativeBusy, pendingUpdate, checkedAt } = updates.useActivity()
  const [controller] = useState(createAppController)
  const state = useSyncExternalStore(controller.subscribe, controller.get, controller.get)
  // A new object each time, so that leaving and reopening the app always causes a render.
  const [{ foreground }, setActivity] = useState(() => ({ foreground: appActivity.isActive() }))

  const isSelling = Boolean(store?.busy || store?.verifying || store?.processing)
  const mayRestartOn = (path: string) => !nativeBusy && ready && updateSafe(path, foreground, isSelling)

  // False from the moment the app leaves the foreground until its first render after it returns. Until then,
  // `mayRestartOn` may use outdated values, so restarts are refused.
  const isCurrent = useRef(false)
  useLayoutEffect(() => {
    isCurrent.current = appActivity.isActive()
  })

  useEffect(() => void controller.hydrate(), [controller])
  useEffect(
    () =>
      appActivity.onChange(active => {
        if (!active) isCurrent.current = false
        setActivity({ foreground: active })
      }),
    [],
  )

  const pendingUpdateId = pendingUpdate && updateIdOf(pendingUpdate)
  useEffect(() => {
    if (pendingUpdateId !== null) controller.ready(pendingUpdateId)
  }, [controller, pendingUpdateId])

  const mayCheck = firstContentShown && ready && foreground && state.hydrated && !nativeBusy && !pendingUpdate
  useAutomaticCheck(controller, mayCheck, checkedAt)

  const value: AppUpdates = {
    state,
    controller,
    mayRestartOn,
    nativeBusy,
    check: async () => {
      if (!nativeBusy) await controller.check()
    },
    applyOn: path =>
      controller.apply(
        // `mayRestartOn` uses the values of the last render, so a purchase may have started since.
        () => isCurrent.current && mayRestartOn(path) && !store?.isProcessing() && appActivity.isActive(),
      ),
  }
  return (
    <AppUpdateContext value={value}>
      {children}
      {firstContentShown && (
        <>
          <UpdatePrompt />
          <AppVersionGate />
        </>
      )}
    </AppUpdateContext>
  )
}
