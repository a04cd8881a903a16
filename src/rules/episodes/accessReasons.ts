import { formatDate } from '@/copy/format'
import { everyLocale, pick, type LocaleTexts } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import type { Access } from '@/contract/works'
import { ADULT_VERIFICATION_REASON } from '../auth/ageRules'
import { phrase, type Phrase } from '../phrase'
import { koHasFinalConsonant } from '../rentals/purchaseWords'
import { releaseDatePending, type InstantValue } from '@/contract/releaseDate'
import { watchItemLabel, type EpisodeOrSpecial } from './watchOrder'

const NOT_IN_REGION = everyLocale(
  'Not available in your region right now',
  '지금은 이 지역에서 이용할 수 없습니다',
  '現在この地域では利用できません',
  {
    'zh-Hant': '目前在你所在的地區無法使用',
    'zh-Hans': '目前在你所在的地区无法使用',
    pt: 'Indisponível na sua região no momento',
    es: 'No disponible en tu región por ahora',
  },
)

/**
 * Texts that explain why a work or episode can't be watched, by the service's `reason`. Reasons that are
 * missing here are not explained.
 */
export const REASON_COPY: Readonly<Record<string, LocaleTexts>> = Object.freeze({
  EPISODES_MISSING: everyLocale(
    'No episodes are available yet',
    '아직 공개된 에피소드가 없습니다',
    'まだ公開中のエピソードがありません',
    {
      'zh-Hant': '目前還沒有已發布的集數',
      'zh-Hans': '目前还没有已发布的集数',
      pt: 'Ainda não há episódios disponíveis',
      es: 'Aún no hay episodios disponibles',
    },
  ),
  RIGHTS_TERRITORY_UNKNOWN: NOT_IN_REGION,
  RIGHTS_TERRITORY_DENIED: NOT_IN_REGION,
  RIGHTS_NOT_STARTED: everyLocale(
    "This isn't available yet",
    '아직 이용할 수 없습니다',
    'まだ利用できません',
    {
      'zh-Hant': '目前尚無法使用',
      'zh-Hans': '目前尚无法使用',
      pt: 'Isto ainda não está disponível',
      es: 'Esto aún no está disponible',
    },
  ),
  RIGHTS_EXPIRED: everyLocale(
    'This is no longer available',
    '더 이상 이용할 수 없습니다',
    '利用できなくなりました',
    {
      'zh-Hant': '此內容已無法使用',
      'zh-Hans': '此内容已无法使用',
      pt: 'Isto não está mais disponível',
      es: 'Esto ya no está disponible',
    },
  ),
  ADULT_VERIFICATION_REQUIRED: everyLocale(
    'Verify your age to watch this adults-only story',
    '성인 인증 후 이 작품을 볼 수 있습니다',
    '年齢確認後にこの作品をご覧いただけます',
    {
      'zh-Hant': '完成成人驗證後即可觀看這部成人限定作品',
      'zh-Hans': '完成成人验证后即可观看这部成人限定作品',
      pt: 'Faça a verificação de idade para assistir a esta obra só para adultos',
      es: 'Verifica tu edad para ver esta obra solo para adultos',
    },
  ),
})

const RELEASES: Phrase = {
  en: 'Releases {date}',
  ko: '{date} 공개',
  ja: '{date}公開',
  'zh-Hant': '{date} 上線',
  'zh-Hans': '{date} 上线',
  pt: 'Estreia em {date}',
  es: 'Se estrena el {date}',
}

/** Returns the release date, or an empty text until it is announced. */
const releaseDay = (releaseAt: InstantValue, locale: UiLocale) =>
  releaseDatePending(releaseAt) ? '' : formatDate(releaseAt, locale)

export function accessReasonText(
  reason: string | null,
  locale: UiLocale,
  releaseAt?: InstantValue,
): string | null {
  if (reason === 'EPISODE_NOT_RELEASED') {
    const date = releaseDay(releaseAt, locale)
    return date ? phrase(RELEASES, locale, { date }) : null
  }
  const texts = reason !== null && Object.hasOwn(REASON_COPY, reason) ? REASON_COPY[reason] : undefined
  return texts ? pick(locale, texts) : null
}

const HOLD_TEXTS = {
  adultsOnly: {
    en: '{name} is for adults only. Verify your age to continue.',
    ko: '{name}{topic} 성인 전용입니다. 성인 인증 후 이어서 볼 수 있습니다.',
    ja: '{name}は成人向けです。年齢確認後に続きをご覧いただけます。',
    'zh-Hant': '{name}僅限成人觀看。請完成成人驗證後繼續。',
    'zh-Hans': '{name}仅限成人观看。请完成成人验证后继续。',
    pt: '{name} é só para adultos. Faça a verificação de idade para continuar.',
    es: '{name} es solo para adultos. Verifica tu edad para continuar.',
  },
  notForSale: {
    en: "{name} is a paid episode. It can't be purchased right now.",
    ko: '{name}{topic} 유료 에피소드입니다. 지금은 구매할 수 없습니다.',
    ja: '{name}は有料エピソードです。現在は購入できません。',
    'zh-Hant': '{name}為付費集數，目前無法購買。',
    'zh-Hans': '{name}为付费集数，目前无法购买。',
    pt: '{name} é um episódio pago. Não é possível comprá-lo agora.',
    es: '{name} es un episodio de pago. No se puede comprar ahora.',
  },
  dated: {
    en: '{name} releases {date}.',
    ko: '{name}{topic} {date}에 공개됩니다.',
    ja: '{name}は{date}に公開されます。',
    'zh-Hant': '{name}將於 {date} 上線。',
    'zh-Hans': '{name}将于 {date} 上线。',
    pt: '{name} estreia em {date}.',
    es: '{name} se estrena el {date}.',
  },
  undated: {
    en: '{name} is coming soon.',
    ko: '{name}{topic} 공개 예정입니다.',
    ja: '{name}は近日公開です。',
    'zh-Hant': '{name}即將上線。',
    'zh-Hans': '{name}即将上线。',
    pt: '{name} estreia em breve.',
    es: '{name} llegará pronto.',
  },
} satisfies Record<string, Phrase>

type HeldItem = EpisodeOrSpecial &
  Readonly<{ access: Pick<Access, 'state' | 'reason' | 'purchaseAllowed'>; releaseAt: string | null }>

/** Returns why the next episode does not start automatically, or null if there is no reason to show. */
export function nextEpisodeHoldText(item: HeldItem, locale: UiLocale): string | null {
  const name = watchItemLabel(item, locale)
  // The Korean particle after the name, which depends on the name's last sound.
  const topic = koHasFinalConsonant(name) ? '은' : '는'
  const sentence = (hold: keyof typeof HOLD_TEXTS, date = '') =>
    phrase(HOLD_TEXTS[hold], locale, { name, topic, date })
  const { state, reason, purchaseAllowed } = item.access
  if (state === 'LOCKED') {
    if (reason === ADULT_VERIFICATION_REASON) return sentence('adultsOnly')
    return purchaseAllowed ? null : sentence('notForSale')
  }
  if (state !== 'COMING_SOON') return null
  const date = releaseDay(item.releaseAt, locale)
  return date ? sentence('dated', date) : sentence('undated')
}
