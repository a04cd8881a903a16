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
import { PushContext } from './usePush'

const create = () => createDevicePush({ phone, store: secureStore, askAs })

/**
 * Manages notifications on this phone: registers the phone, stores the viewer's consents and shows the sheet
 * that asks for them.
 */
export function PushProvider({ children }: { children: ReactNode }) {
  const { viewer, ready, locale, t } = useVorda()
  const toast = useToast()
  const begun = useFirstContentShown()
  const [device] = useState(create)
  const { permission, promoConsentAt, nightConsentAt } = useSyncExternalStore(
    device.subscribe,
    device.get,
    device.get,
  )
  const [question, setQuestion] = useState({ open: false, follow: false })
  /**
   * What the viewer chose in the sheet. Applied after the sheet has closed, so that the phone's permission
   * dialog doesn't open over it.
   */
  const [choice, setChoice] = useState<PushChoice | null>(null)
  const viewerId = viewer?.id ?? null
  const open = begun && ready
  const text = (name: keyof typeof PUSH_TEXTS) => phrase(PUSH_TEXTS[name], locale)

  useEffect(() => {
    if (!open) return
    const words = {
      channel: phrase(PUSH_TEXTS.channel, locale),
      optOut: message(locale, 'pushSetup.optOutAction'),
    }
    void device.start({ viewerId, locale }, words)
    return device.stop
  }, [device, open, viewerId, locale])

  useEffect(() => {
    if (!open) return
    void device.loadPromptState()
    return appActivity.onChange(active => active && void device.refreshPermission())
  }, [device, open])

  async function enable({ promo, night }: PushChoice) {
    const { permission: given, answer } = await device.enable(
      { viewerId, locale },
      text('channel'),
      promo,
      night,
    )
    if (given !== 'granted' || !promo) return
    if (!answer?.promoConsentAt) return toast(text('notTurnedOn'))
    const agreed = [consentNotice(t, new Date(answer.promoConsentAt), true)]
    if (answer.nightConsentAt) agreed.push(nightConsentNotice(t, new Date(answer.nightConsentAt), true))
    toast(agreed.join('\n'))
  }

  async function setPromo(agree: boolean) {
    if (!(await device.register({ viewerId, locale }, { promoConsent: agree }))) {
      throw new Error(
        permission === 'granted' ? text('notConnected') : message(locale, 'push.turnOnNotificationsForVorda'),
      )
    }
    toast(consentNotice(t, new Date(), agree))
  }
  async function setNight(agree: boolean) {
    if (!(await device.register({ viewerId, locale }, { nightConsent: agree }))) {
      throw new Error(message(locale, 'push.turnOnNotificationsForVorda'))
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
      {begun && (
        <PushPermissionSheet
          {...question}
          onDismiss={() => {
            close()
            void device.recordPrompt(false)
          }}
          onChoose={made => {
            setChoice(made)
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
