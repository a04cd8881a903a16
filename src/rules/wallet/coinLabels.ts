import type { CoinTopUpStatus, CoinWallet } from '@/contract/commerce'
import { COIN_ERROR_COPY } from '@/copy/errors/coins'
import { formatNumber } from '@/copy/format'
import { everyLocale, type LocaleTexts } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

type Labels<Code extends string> = Readonly<Record<Code, LocaleTexts>>

const UNDER_REVIEW = everyLocale('Under review', '확인 중', '確認中', {
  'zh-Hant': '確認中',
  'zh-Hans': '核查中',
  pt: 'Em análise',
  es: 'En revisión',
})

export const TOP_UP_STATUS_LABELS: Labels<CoinTopUpStatus> = Object.freeze({
  PENDING: everyLocale('Processing', '처리 중', '処理中', {
    'zh-Hant': '處理中',
    'zh-Hans': '处理中',
    pt: 'Em processamento',
    es: 'En proceso',
  }),
  PAID: everyLocale('Coins added', '코인 충전 완료', 'コイン追加済み', {
    'zh-Hant': '金幣已入帳',
    'zh-Hans': '金币已到账',
    pt: 'Moedas adicionadas',
    es: 'Monedas agregadas',
  }),
  REFUNDED: everyLocale('Refunded by the store', '스토어에서 환불됨', 'ストアで返金済み', {
    'zh-Hant': '商店已退款',
    'zh-Hans': '商店已退款',
    pt: 'Reembolsada pela loja',
    es: 'Reembolsada por la tienda',
  }),
  DISPUTED: UNDER_REVIEW,
  FAILED: everyLocale('Did not complete', '완료되지 않음', '未完了', {
    'zh-Hant': '未完成',
    'zh-Hans': '未完成',
    pt: 'Não concluída',
    es: 'No se completó',
  }),
  REVIEW_REQUIRED: UNDER_REVIEW,
  CANCELED: everyLocale('Canceled', '취소됨', 'キャンセル済み', {
    'zh-Hant': '已取消',
    'zh-Hans': '已取消',
    pt: 'Cancelada',
    es: 'Cancelada',
  }),
})

export const RECEIPT_STATUS_LABELS: Labels<CoinTopUpStatus> = Object.freeze({
  ...TOP_UP_STATUS_LABELS,
  PAID: everyLocale('Complete', '완료', '完了', {
    'zh-Hant': '已完成',
    'zh-Hans': '已完成',
    pt: 'Concluída',
    es: 'Completada',
  }),
  REFUNDED: everyLocale('Refunded', '환불됨', '返金済み', {
    'zh-Hant': '已退款',
    'zh-Hans': '已退款',
    pt: 'Reembolsada',
    es: 'Reembolsada',
  }),
})

export const COIN_ENTRY_KIND_LABELS: Labels<CoinWallet['entries'][number]['kind']> = Object.freeze({
  TOPUP: everyLocale('Top-up', '충전', 'チャージ', {
    'zh-Hant': '儲值',
    'zh-Hans': '充值',
    pt: 'Recarga',
    es: 'Recarga',
  }),
  PURCHASE: everyLocale('Episode rental', '에피소드 대여', 'エピソードのレンタル', {
    'zh-Hant': '集數租借',
    'zh-Hans': '集数租借',
    pt: 'Aluguel de episódio',
    es: 'Alquiler de episodio',
  }),
  THANKS: everyLocale('Thanks', 'Thanks', 'Thanks'),
  REVERSAL: everyLocale('Coin adjustment', '코인 조정', 'コインの調整', {
    'zh-Hant': '金幣調整',
    'zh-Hans': '金币调整',
    pt: 'Ajuste de moedas',
    es: 'Ajuste de monedas',
  }),
  REWARD: everyLocale('Free coins added', '무료 코인 지급', '無料コインの追加', {
    'zh-Hant': '獲得免費金幣',
    'zh-Hans': '获得免费金币',
    pt: 'Moedas grátis adicionadas',
    es: 'Monedas gratis agregadas',
  }),
  EXPIRY: everyLocale('Free coins expired', '무료 코인 만료', '無料コインの期限切れ', {
    'zh-Hant': '免費金幣到期',
    'zh-Hans': '免费金币到期',
    pt: 'Moedas grátis expiradas',
    es: 'Monedas gratis vencidas',
  }),
})

const COIN_ACTIVITY = everyLocale('Coin activity', '코인 이용', 'コインの利用', {
  'zh-Hant': '金幣異動',
  'zh-Hans': '金币变动',
  pt: 'Movimentação de moedas',
  es: 'Movimiento de monedas',
})

export const COIN_OFFER_UNAVAILABLE_LABELS: Labels<
  'ALREADY_OWNED' | 'PARTIAL_PASS_OWNERSHIP' | 'OFFER_RIGHTS_VERSION_STALE'
> = Object.freeze({
  ALREADY_OWNED: everyLocale('Already yours to watch', '이미 볼 수 있어요', 'すでに視聴できます', {
    'zh-Hant': '你已經可以觀看',
    'zh-Hans': '你已可以观看',
    pt: 'Você já pode assistir',
    es: 'Ya puedes verlo',
  }),
  PARTIAL_PASS_OWNERSHIP: everyLocale(
    'Some episodes are already yours. Choose an individual episode.',
    '이미 구매한 에피소드가 있어요. 에피소드를 따로 골라 주세요.',
    '購入済みのエピソードがあります。エピソードを個別に選んでください。',
    {
      'zh-Hant': '部分集數你已經購買。請改選單集。',
      'zh-Hans': '部分集数你已购买。请改选单集。',
      pt: 'Alguns episódios já são seus. Escolha um episódio avulso.',
      es: 'Algunos episodios ya son tuyos. Elige un episodio suelto.',
    },
  ),
  OFFER_RIGHTS_VERSION_STALE: everyLocale(
    'This offer is being updated',
    '상품을 업데이트하고 있어요',
    'この商品は更新中です',
    {
      'zh-Hant': '這個方案正在更新',
      'zh-Hans': '此方案正在更新',
      pt: 'Esta oferta está sendo atualizada',
      es: 'Esta oferta se está actualizando',
    },
  ),
})

const NOT_AVAILABLE = everyLocale(
  'Not available right now',
  '지금은 이용할 수 없어요',
  '現在ご利用いただけません',
  {
    'zh-Hant': '目前無法使用',
    'zh-Hans': '目前无法使用',
    pt: 'Indisponível no momento',
    es: 'No disponible en este momento',
  },
)

/** Returns a code's label, or `fallback` for a code that this version of the app does not know. */
const labelOf = (
  labels: Readonly<Record<string, LocaleTexts>>,
  code: string | null | undefined,
  fallback: LocaleTexts,
) => (code && Object.hasOwn(labels, code) && labels[code]) || fallback

export const coinsAddedLabel = (coins: number, locale: UiLocale): string =>
  message(locale, 'coins.added', { count: formatNumber(coins, locale) })

export const topUpStatusLabel = (status: string, locale: UiLocale): string =>
  labelOf(TOP_UP_STATUS_LABELS, status, UNDER_REVIEW)[locale]

export const receiptStatusLabel = (status: string, locale: UiLocale): string =>
  labelOf(RECEIPT_STATUS_LABELS, status, UNDER_REVIEW)[locale]

export const coinEntryKindLabel = (kind: string, locale: UiLocale): string =>
  labelOf(COIN_ENTRY_KIND_LABELS, kind, COIN_ACTIVITY)[locale]

export const coinsPausedNotice = (locale: UiLocale): string => COIN_ERROR_COPY.WALLET_FROZEN[locale]

export const coinOfferUnavailableLabel = (reason: string | null | undefined, locale: UiLocale): string =>
  labelOf(COIN_OFFER_UNAVAILABLE_LABELS, reason, NOT_AVAILABLE)[locale]
