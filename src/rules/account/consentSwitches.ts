import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { localDayKey } from '../engagement/localDayKey'
import type { PushPermission } from '../engagement/pushPrompt'
import { phrase, type Phrase } from '../phrase'

const AGREED: Phrase = {
  en: 'Agreed on {day}',
  ko: '{day} 동의',
  ja: '{day}に同意',
  'zh-Hant': '{day} 已同意',
  'zh-Hans': '{day} 已同意',
  pt: 'Aceito em {day}',
  es: 'Aceptado el {day}',
}

const AGREED_BUT_OFF: Phrase = {
  en: 'Agreed on {day} · not delivered while notifications are off',
  ko: '{day} 동의 · 알림이 꺼져 있어 받지 못해요',
  ja: '{day}に同意 · 通知がオフの間は届きません',
  'zh-Hant': '{day} 已同意 · 通知關閉時不會送達',
  'zh-Hans': '{day} 已同意 · 通知关闭时不会送达',
  pt: 'Aceito em {day} · não chega enquanto as notificações estão desativadas',
  es: 'Aceptado el {day} · no llega mientras las notificaciones están desactivadas',
}

const TURN_ON_FIRST: Phrase = {
  en: 'Turn on VORDA notifications first.',
  ko: 'VORDA 알림을 먼저 켜 주세요.',
  ja: '先にVORDAの通知をオンにしてください。',
  'zh-Hant': '請先開啟 VORDA 通知。',
  'zh-Hans': '请先开启 VORDA 通知。',
  pt: 'Ative primeiro as notificações do VORDA.',
  es: 'Activa primero las notificaciones de VORDA.',
}

type ConsentSwitch = Readonly<{ on: boolean; disabled: boolean; help: readonly string[] }>

type Consents = Readonly<{
  permission: PushPermission
  promoConsentAt: string | null
  nightConsentAt: string | null
}>

/** The date in the phone's time zone, as the viewer saw it when agreeing. */
const dayOf = (instant: string) => localDayKey(new Date(instant))

/**
 * The switch for promotional notifications on this phone, shown while signed out. While the phone's
 * notifications are off, the viewer can neither agree nor withdraw the consent.
 */
export function promoConsentSwitch(
  { permission, promoConsentAt }: Consents,
  isSaving: boolean,
  locale: UiLocale,
): ConsentSwitch {
  const isGranted = permission === 'granted'
  const help = [message(locale, 'notificationPrefs.agreesToVordaPromotionalPushes')]
  if (promoConsentAt)
    help.push(phrase(isGranted ? AGREED : AGREED_BUT_OFF, locale, { day: dayOf(promoConsentAt) }))
  else if (!isGranted) help.push(phrase(TURN_ON_FIRST, locale))
  return { on: Boolean(promoConsentAt), disabled: isSaving || !isGranted, help }
}

/**
 * The switch for promotional notifications at night. Disabled until the phone allows notifications and the
 * viewer has agreed to promotional ones. If the phone's notifications are off, only the help of
 * `promoConsentSwitch` says so.
 */
export function nightConsentSwitch(
  { permission, promoConsentAt, nightConsentAt }: Consents,
  isSaving: boolean,
  locale: UiLocale,
): ConsentSwitch {
  const help = [message(locale, 'notificationPrefs.offNewsThatComesOut')]
  if (nightConsentAt) help.push(phrase(AGREED, locale, { day: dayOf(nightConsentAt) }))
  return {
    on: Boolean(nightConsentAt),
    disabled: isSaving || permission !== 'granted' || !promoConsentAt,
    help,
  }
}
