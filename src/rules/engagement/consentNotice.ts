import type { TextFunction } from '@/copy/inline'
import type { TextInEveryLanguage } from '../episodes/episodeNames'
import { localDayKey } from './localDayKey'

type Change = Readonly<{ agreed: TextInEveryLanguage; stopped: TextInEveryLanguage }>

const PROMO: Change = {
  agreed: [
    'On {day} you agreed to receive VORDA news about new episodes and posts (promotional).',
    '{day}에 VORDA 새 에피소드·글 소식(광고성) 수신에 동의했어요.',
    '{day}に、VORDAの新しいエピソードと投稿のお知らせ（広告）の受け取りに同意しました。',
    {
      'zh-Hant': '你已於 {day} 同意接收 VORDA 新集數和貼文的消息（廣告）。',
      'zh-Hans': '你已于 {day} 同意接收 VORDA 新集数和帖子的消息（广告）。',
      pt: 'Em {day}, você aceitou receber novidades do VORDA sobre novos episódios e posts (promocional).',
      es: 'El {day} aceptaste recibir novedades de VORDA sobre nuevos episodios y publicaciones (promocional).',
    },
  ],
  stopped: [
    'On {day} you stopped VORDA news about new episodes and posts.',
    '{day}에 VORDA 새 에피소드·글 소식 수신을 거부했어요.',
    '{day}に、VORDAの新しいエピソードと投稿のお知らせを停止しました。',
    {
      'zh-Hant': '你已於 {day} 停止接收 VORDA 新集數和貼文的消息。',
      'zh-Hans': '你已于 {day} 停止接收 VORDA 新集数和帖子的消息。',
      pt: 'Em {day}, você deixou de receber novidades do VORDA sobre novos episódios e posts.',
      es: 'El {day} dejaste de recibir novedades de VORDA sobre nuevos episodios y publicaciones.',
    },
  ],
}

const NIGHT: Change = {
  agreed: [
    'On {day} you agreed to receive VORDA news between 9 PM and 8 AM too.',
    '{day}에 밤 9시~오전 8시에도 VORDA 소식을 받기로 동의했어요.',
    '{day}に、午後9時〜午前8時にもVORDAのお知らせを受け取ることに同意しました。',
    {
      'zh-Hant': '你已於 {day} 同意在晚上 9 點到早上 8 點也接收 VORDA 的消息。',
      'zh-Hans': '你已于 {day} 同意在晚上 9 点到早上 8 点也接收 VORDA 的消息。',
      pt: 'Em {day}, você aceitou receber novidades do VORDA também entre 21h e 8h.',
      es: 'El {day} aceptaste recibir novedades de VORDA también entre las 9 p.m. y las 8 a.m.',
    },
  ],
  stopped: [
    'On {day} you stopped VORDA news between 9 PM and 8 AM.',
    '{day}에 밤 9시~오전 8시 VORDA 소식 수신을 거부했어요.',
    '{day}に、午後9時〜午前8時のVORDAのお知らせを停止しました。',
    {
      'zh-Hant': '你已於 {day} 停止在晚上 9 點到早上 8 點接收 VORDA 的消息。',
      'zh-Hans': '你已于 {day} 停止在晚上 9 点到早上 8 点接收 VORDA 的消息。',
      pt: 'Em {day}, você deixou de receber novidades do VORDA entre 21h e 8h.',
      es: 'El {day} dejaste de recibir novedades de VORDA entre las 9 p.m. y las 8 a.m.',
    },
  ],
}

type ConsentNotice = (t: TextFunction, date: Date, agreed: boolean) => string

/**
 * Creates a function that returns the notice about a changed consent. The law requires the date of the
 * change, which is given in the phone's time zone.
 */
const datedNotice =
  (change: Change): ConsentNotice =>
  (t, date, agreed) =>
    t(...(agreed ? change.agreed : change.stopped)).replace('{day}', localDayKey(date).replaceAll('-', '.'))

export const consentNotice = datedNotice(PROMO)

export const nightConsentNotice = datedNotice(NIGHT)
