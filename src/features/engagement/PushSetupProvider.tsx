import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { PushPreferences } from '@/contract/pushAndRewards'
import { message } from '@/copy/message'
import { goTo } from '@/design/navigation/goTo'
import { CloseOnNavigation } from '@/design/navigation/CloseOnNavigation'
import { useToast } from '@/design/toast/useToast'
import { signInPath } from '@/rules/auth/signInPath'
import { useFirstContentShown } from './firstContent'
import { createPushSetup, PUSH_PREFERENCES_PATH } from './parts/createPushSetup'
import { PushSetupSheet } from './parts/PushSetupSheet'
import { usePush } from './usePush'
import { PushSetupContext, type PushSetup } from './usePushSetup'

/** Where a guest signs in. Afterwards, `setup=1` opens the setup sheet on the notification settings page. */
const SIGN_IN = signInPath('/notifications?setup=1')

/** Loads and saves which notifications the viewer's account gets. */
export function PushSetupProvider({ children }: { children: ReactNode }) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const firstContentShown = useFirstContentShown()
  const push = usePush()
  const toast = useToast()
  const viewerId = viewer?.id ?? null
  const [setup, setSetup] = useState(() => createPushSetup(viewerId, ask))
  // Another viewer starts with a new setup.
  if (setup.viewerId !== viewerId) setSetup(createPushSetup(viewerId, ask))
  const state = useSyncExternalStore(setup.subscribe, setup.get, setup.get)

  useEffect(() => setup.end, [setup])
  const read = useRead<'pushPreferences'>(firstContentShown && viewer ? PUSH_PREFERENCES_PATH : null)
  const { data: preferences } = read

  const context = {
    locale,
    consents: { promo: Boolean(push?.promoConsentAt), night: Boolean(push?.nightConsentAt) },
    toast,
    preferences,
    cachePreferences: (newPreferences: PushPreferences) =>
      replaceCachedData<'pushPreferences'>(PUSH_PREFERENCES_PATH, newPreferences),
  }
  const mayAskPhone = () => push?.permission === 'undetermined'
  const value: PushSetup = {
    ...state,
    preferences,
    loading: viewer !== null && (!firstContentShown || read.loading),
    error: state.error ?? (read.error && message(locale, 'pushSetup.loadError')),
    busy: state.busyAction !== null,
    reload: async () => void (await read.reload()),
    save: choices => setup.save(choices, context),
    confirmAll: () => setup.confirmAll(context, mayAskPhone),
    update: choices => setup.update(choices, context),
    claim: () => setup.claim(context),
    show() {
      if (!viewer) return goTo(SIGN_IN)
      setup.show(preferences)
      if (!preferences) void read.reload()
    },
    close: setup.close,
    enable: setup.enable,
    hidden: () => {
      const asksPermission = setup.hidden()
      if (!asksPermission) return
      // When the permission is `denied`, the phone no longer opens its dialog.
      if (push?.permission === 'denied') push.openSystemSettings()
      else push?.requestPermission()
    },
  }
  return (
    <PushSetupContext value={value}>
      {children}
      {state.open && <CloseOnNavigation onClose={setup.leave} />}
      {firstContentShown && <PushSetupSheet />}
    </PushSetupContext>
  )
}
