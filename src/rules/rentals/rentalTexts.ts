import type { CountForms } from '@/copy/format'
import type { Phrase } from '../phrase'

export const DAY_PLURAL_FORMS: CountForms = {
  en: ['{n} day', '{n} days'],
  ko: '{n}일',
  ja: '{n}日',
  'zh-Hant': '{n} 天',
  'zh-Hans': '{n} 天',
  pt: ['{n} dia', '{n} dias'],
  es: ['{n} día', '{n} días'],
}

export const HOUR_PLURAL_FORMS: CountForms = {
  en: ['{n} hour', '{n} hours'],
  ko: '{n}시간',
  ja: '{n}時間',
  'zh-Hant': '{n} 小時',
  'zh-Hans': '{n} 小时',
  pt: ['{n} hora', '{n} horas'],
  es: ['{n} hora', '{n} horas'],
}

export const YEAR_RENTAL_TEXT: Phrase = {
  en: 'Watch for 1 year (365 days) from rental.',
  ko: '대여한 날부터 1년(365일) 동안 볼 수 있어요.',
  ja: 'レンタルから1年間（365日）視聴できます。',
  'zh-Hant': '租借後 1 年（365 天）內可觀看。',
  'zh-Hans': '租借后 1 年（365 天）内可观看。',
  pt: 'Assista por 1 ano (365 dias) a partir do aluguel.',
  es: 'Disponible durante 1 año (365 días) desde el alquiler.',
}

export const RENTAL_WINDOW_TEXT: Phrase = {
  en: 'Start within {days}, then watch for {hours} after you start.',
  ko: '{days} 안에 시작해야 하고, 시작한 뒤 {hours} 동안 볼 수 있어요.',
  ja: '{days}以内に視聴を開始してください。開始後{hours}視聴できます。',
  'zh-Hant': '請在 {days}內開始觀看，開始後可觀看 {hours}。',
  'zh-Hans': '请在 {days}内开始观看，开始后可观看 {hours}。',
  pt: 'Comece em até {days} e assista por {hours} depois de começar.',
  es: 'Empieza en un plazo de {days} y míralo durante {hours} después de empezar.',
}

export const RENTAL_TERMS_TEXT: Phrase = {
  en: 'Rental terms: {period} Rentals and used coins cannot be refunded.',
  ko: '대여 조건: {period} 대여와 사용한 코인은 환불되지 않아요.',
  ja: 'レンタル条件：{period}レンタルと使用済みのコインは返金されません。',
  'zh-Hant': '租借條件：{period}租借與已使用的金幣無法退款。',
  'zh-Hans': '租借条件：{period}租借和已使用的金币无法退款。',
  pt: 'Condições do aluguel: {period} Aluguéis e moedas usadas não são reembolsáveis.',
  es: 'Condiciones del alquiler: {period} Los alquileres y las monedas usadas no son reembolsables.',
}

export const RENTAL_LICENSE_TEXT: Phrase = {
  en: 'Buying coins or renting an episode gives you a limited viewing license, not ownership.',
  ko: '코인을 사거나 에피소드를 대여하면 소유권이 아니라 제한된 시청 권한을 받아요.',
  ja: 'コインの購入やエピソードのレンタルで得られるのは、所有権ではなく、限定的な視聴権です。',
  'zh-Hant': '購買金幣或租借集數，取得的是有限的觀看授權，而非所有權。',
  'zh-Hans': '购买金币或租借集数，获得的是有限的观看许可，而非所有权。',
  pt: 'Ao comprar moedas ou alugar um episódio, você recebe uma licença limitada para assistir, não a propriedade.',
  es: 'Al comprar monedas o alquilar un episodio, obtienes una licencia limitada para verlo, no la propiedad.',
}

/** `{date}` is at the end of each text, so that the text is still readable when the date is unknown. */
export const RENTAL_STATE_TEXTS: Readonly<Record<'rented' | 'active' | 'expired' | 'purchased', Phrase>> = {
  rented: {
    en: 'Rented · Start by {date}',
    ko: '대여함 · 시작 기한 {date}',
    ja: 'レンタル済み · 開始期限：{date}',
    'zh-Hant': '已租借 · 開始觀看期限 {date}',
    'zh-Hans': '已租借 · 开始观看期限 {date}',
    pt: 'Alugado · Comece até {date}',
    es: 'Alquilado · Empieza antes del {date}',
  },
  active: {
    en: 'Watch until {date}',
    ko: '시청 기한 {date}',
    ja: '視聴期限：{date}',
    'zh-Hant': '觀看期限 {date}',
    'zh-Hans': '观看期限 {date}',
    pt: 'Assista até {date}',
    es: 'Disponible hasta el {date}',
  },
  expired: {
    en: 'Expired · Rent again',
    ko: '만료됨 · 다시 대여하기',
    ja: '期限切れ · もう一度レンタル',
    'zh-Hant': '已到期 · 重新租借',
    'zh-Hans': '已到期 · 重新租借',
    pt: 'Expirado · Alugue de novo',
    es: 'Vencido · Alquila de nuevo',
  },
  purchased: {
    en: 'Purchased',
    ko: '구매함',
    ja: '購入済み',
    'zh-Hant': '已購買',
    'zh-Hans': '已购买',
    pt: 'Comprado',
    es: 'Comprado',
  },
}
