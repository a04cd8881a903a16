import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { askAs } from '@/client/ask'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { CloseOnNavigation } from '@/design/navigation/CloseOnNavigation'
import { useToast } from '@/design/toast/useToast'
import { appActivity } from '@/platform/appActivity'
import { push as phone } from '@/platform/push'
import { secureStore } from '@/platform/secureStore'
import { consentNotice, nightConsentNotice } from '@/rules/engagement/consentNotice'
import { PUSH_TEXTS } from '@/rules/engagement/pushTexts'
import { phrase } from '@/rules/phrase'
import { useFirstContentShown } from './firstContent'
import { createDevicePush } from './parts/createDevicePush'
import { PushPermissionSheet, type PushChoice } from './parts/PushPermissionSheet'
import { PushContext, PushUnavailableError } from './usePush'

const create = () => createDevicePush({ phone, store: secureStore, askAs })

/** Registers this phone for the viewer or guest, and keeps its permission up to date. */
function useDevicePush() {
  const { viewer, ready, locale } = useVorda()
  const firstContentShown = useFirstContentShown()
  const [device] = useState(create)
  const state = useSyncExternalStore(device.subscribe, device.get, device.get)
  const viewerId = viewer?.id ?? null
  const canStart = firstContentShown && ready

  useEffect(() => {
    if (!canStart) return
    const words = {
      channel: phrase(PUSH_TEXTS.channel, locale),
      optOut: message(locale, 'pushSetup.optOutAction'),
    }
    void device.start({ viewerId, locale }, words)
    return device.stop
  }, [device, canStart, viewerId, locale])

  useEffect(() => {
    if (!canStart) return
    void device.loadPromptState()
    return appActivity.onChange(active => active && void device.refreshPermission())
  }, [device, canStart])

  return { device, ...state }
}

/**
 * Manages notifications on this phone: registers the phone, stores the viewer's consents and shows the sheet
 * that asks for them.
 */
export function PushProvider({ children }: { children: ReactNode }) {
  const { viewer, locale, t } = useVorda()
  const toast = useToast()
  const firstContentShown = useFirstContentShown()
  const { device, permission, promoConsentAt, nightConsentAt } = useDevicePush()
  // `follow` is true when the sheet opens because the viewer has just followed or saved something.
  const [question, setQuestion] = useState({ open: false, follow: false })
  // What the viewer chose in the sheet. Applied after the sheet has closed, so that the phone's permission
  // dialog doesn't open over it.
  const [choice, setChoice] = useState<PushChoice | null>(null)
  const viewerId = viewer?.id ?? null
  const text = (name: keyof typeof PUSH_TEXTS) => phrase(PUSH_TEXTS[name], locale)

  /** `promo` is undefined if the viewer was asked only for the phone's permission. */
  async function enable({ promo, night }: PushChoice) {
    const { permission: newPermission, consents } = await device.enable(
      { viewerId, locale },
      text('channel'),
      promo,
      night,
    )
    if (newPermission !== 'granted' || !promo) return
    if (!consents?.promoConsentAt) return toast(text('notTurnedOn'))
    const notices = [consentNotice(t, new Date(consents.promoConsentAt), true)]
    if (consents.nightConsentAt) notices.push(nightConsentNotice(t, new Date(consents.nightConsentAt), true))
    toast(notices.join('\n'))
  }

  async function setPromo(agree: boolean) {
    if (!(await device.register({ viewerId, locale }, { promoConsent: agree }))) {
      throw new PushUnavailableError(
        permission === 'granted' ? text('notConnected') : message(locale, 'push.turnOnNotificationsForVorda'),
      )
    }
    toast(consentNotice(t, new Date(), agree))
  }
  async function setNight(agree: boolean) {
    if (!(await device.register({ viewerId, locale }, { nightConsent: agree }))) {
      // `setNight` shows this text even if notifications are on, unlike `setPromo`.
      throw new PushUnavailableError(message(locale, 'push.turnOnNotificationsForVorda'))
    }
    toast(nightConsentNotice(t, new Date(), agree))
  }

  const close = () => setQuestion({ ...question, open: false })
  return (
    <PushContext
      value={{
        permission,
        promoConsentAt,
        nightConsentAt,
        setPromo,
        setNight,
        promptOpen: question.open,
        showPrompt: () => setQuestion({ open: true, follow: false }),
        requestPermission: () => void enable({}),
        offerFollow: () => {
          if (device.offersFollow(viewer !== null)) setQuestion({ open: true, follow: true })
        },
        openSystemSettings: () => void phone.openSettings().then(device.refreshPermission, () => {}),
      }}
    >
      {children}
      {/* Opening another page closes the sheet. This doesn't count as an answer, so the sheet may open again
          later. */}
      {question.open && <CloseOnNavigation onClose={close} />}
      {firstContentShown && (
        <PushPermissionSheet
          {...question}
          onDismiss={() => {
            close()
            // `false`, because the phone's permission dialog doesn't open.
            void device.recordPrompt(false)
          }}
          onChoose={newChoice => {
            setChoice(newChoice)
            close()
          }}
          onHidden={() => {
            setChoice(null)
            if (choice) void enable(choice)
          }}
        />
      )}
    </PushContext>
  )
}
