import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { ask } from '@/client/ask'
import { useVorda } from '@/client/useVorda'
import { goTo } from '@/design/navigation/goTo'
import { GoesWithPage } from '@/design/navigation/GoesWithPage'
import { useToast } from '@/design/toast/useToast'
import { signInPath } from '@/rules/auth/signInPath'
import { useFirstContentShown } from './firstContent'
import { createPushSetup } from './parts/createPushSetup'
import { PushSetupSheet } from './parts/PushSetupSheet'
import { usePush } from './usePush'
import { PushSetupContext, type PushSetup } from './usePushSetup'

/** The settings of notifications open the sheet by themselves when they are reached by this address. */
const SIGN_IN = signInPath('/notifications?setup=1')

/** Which news the viewer's account gets. Another viewer begins anew. */
export function PushSetupProvider({ children }: { children: ReactNode }) {
  const { viewer, ready, locale } = useVorda()
  const begun = useFirstContentShown()
  const push = usePush()
  const tell = useToast()
  const viewerId = viewer?.id ?? null
  const [setup, setSetup] = useState(() => createPushSetup(viewerId, ask))
  if (setup.viewerId !== viewerId) setSetup(createPushSetup(viewerId, ask))
  const state = useSyncExternalStore(setup.subscribe, setup.get, setup.get)

  useEffect(() => setup.end, [setup])
  const open = begun && ready
  useEffect(() => {
    if (open) void setup.load(locale)
  }, [setup, open, locale])

  const now = {
    locale,
    consents: { promo: Boolean(push?.promoConsentAt), night: Boolean(push?.nightConsentAt) },
    tell,
  }
  const value: PushSetup = {
    ...state,
    busy: state.busyAction !== null,
    reload: () => setup.load(locale),
    save: choices => setup.save(choices, now),
    confirmAll: () => setup.confirmAll(now, () => push?.permission === 'undetermined'),
    update: choices => setup.update(choices, now),
    claim: setup.claim,
    show: () => (viewer ? setup.show(locale) : goTo(SIGN_IN)),
    close: setup.close,
    enable: setup.enable,
    hidden: () => {
      if (!setup.hidden()) return
      if (push?.permission === 'denied') push.openSystemSettings()
      else push?.requestPermission()
    },
  }
  return (
    <PushSetupContext value={value}>
      {children}
      {state.open && <GoesWithPage go={setup.leave} />}
      {begun && <PushSetupSheet />}
    </PushSetupContext>
  )
}
