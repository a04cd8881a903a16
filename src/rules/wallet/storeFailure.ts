import { errorCodeOf, fieldOf } from '@/copy/errorKind'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'

export type StoreFailureSource =
  | 'purchase_callback'
  | 'purchase_request'
  | 'product_query'
  | 'recovery_query'
  | 'store_callback'
  | 'reconnect'
  | 'finish_transaction'

export type StoreFailureDetails = Readonly<{
  source: StoreFailureSource
  code: string | null
  /** Response code of the billing service on Android. */
  responseCode: number | null
  subResponseCodeAndroid: string | null
}>

const textOf = (value: unknown) => (typeof value === 'string' && value !== '' ? value : null)

export function storeFailureDetails(error: unknown, source: StoreFailureSource): StoreFailureDetails {
  const responseCode = fieldOf(error, 'responseCode')
  return {
    source,
    code: textOf(fieldOf(error, 'code')),
    responseCode: typeof responseCode === 'number' && Number.isInteger(responseCode) ? responseCode : null,
    subResponseCodeAndroid: textOf(fieldOf(error, 'subResponseCodeAndroid')),
  }
}

export const errorCode = (error: unknown): string => errorCodeOf(error) ?? ''

/** Response codes of temporary failures: timeout, disconnected, unavailable, error and network error. */
const TEMPORARY_RESPONSE_CODES: readonly unknown[] = [-3, -1, 2, 6, 12]
const TEMPORARY_ERROR_CODES: readonly unknown[] = [
  'not-prepared',
  'service-disconnected',
  'connection-closed',
]

export const storeLookupRetryable = ({
  responseCode,
  code,
}: Pick<StoreFailureDetails, 'responseCode' | 'code'>): boolean =>
  TEMPORARY_RESPONSE_CODES.includes(responseCode) || TEMPORARY_ERROR_CODES.includes(code)

/** Error codes that mean that the store is not connected. No payment window can have opened then. */
const NOT_CONNECTED: readonly unknown[] = ['init-connection', 'not-prepared']
const UNAVAILABLE_CODES: readonly unknown[] = [
  'iap-not-available',
  'billing-unavailable',
  'feature-not-supported',
]

/**
 * True when the payment window may have opened, so the viewer may have paid although the store reports a
 * failure. `active` is true while a purchase is running or its result is unknown.
 */
export const checkoutMayHaveOpened = (code: string | null | undefined, active: boolean): boolean =>
  !NOT_CONNECTED.includes(code) && (active || !UNAVAILABLE_CODES.includes(code))

export type StoreOutcome = 'cancelled' | 'pending' | 'owned' | 'unavailable' | 'failed'

/** "taken" means that another viewer has an unfinished purchase of the same pack on this phone. */
export type StoreNotice = StoreOutcome | 'nothing_to_restore' | 'taken'

const OUTCOMES: ReadonlyMap<unknown, StoreOutcome> = new Map<unknown, StoreOutcome>([
  ['user-cancelled', 'cancelled'],
  ['deferred-payment', 'pending'],
  ['pending', 'pending'],
  ['already-owned', 'owned'],
  ['duplicate-purchase', 'owned'],
  ['billing-unavailable', 'unavailable'],
  ['iap-not-available', 'unavailable'],
  ['network-error', 'unavailable'],
  ['service-disconnected', 'unavailable'],
  ['service-timeout', 'unavailable'],
  ['service-error', 'unavailable'],
  ['remote-error', 'unavailable'],
  ['init-connection', 'unavailable'],
  ['connection-closed', 'unavailable'],
  ['item-unavailable', 'unavailable'],
  ['sku-not-found', 'unavailable'],
  ['query-product', 'unavailable'],
  ['empty-sku-list', 'unavailable'],
])

export const storeErrorOutcome = (error: unknown): StoreOutcome =>
  OUTCOMES.get(fieldOf(error, 'code')) ?? 'failed'

const NOTICES: Readonly<Record<Exclude<StoreNotice, 'cancelled' | 'nothing_to_restore'>, Phrase>> = {
  pending: {
    en: 'The store is still completing this payment (for example, waiting for approval). Check purchases again later.',
    ko: '스토어에서 결제를 아직 처리하고 있어요(예: 승인 대기). 잠시 후 구매 내역을 다시 확인해 주세요.',
    ja: 'ストアで支払いを処理しています（承認待ちなど）。しばらくしてから、もう一度購入履歴をご確認ください。',
    'zh-Hant': '商店仍在處理這筆付款（例如等待核准）。請稍後再檢查購買紀錄。',
    'zh-Hans': '商店仍在处理此笔支付（例如等待批准）。请稍后再检查购买记录。',
    pt: 'A loja ainda está concluindo este pagamento (por exemplo, aguardando aprovação). Verifique as compras novamente mais tarde.',
    es: 'La tienda aún está completando este pago (por ejemplo, a la espera de aprobación). Revisa las compras de nuevo más tarde.',
  },
  owned: {
    en: 'An earlier purchase of this pack needs checking. Checking it now…',
    ko: '이 상품의 이전 구매를 확인해야 해요. 지금 확인하고 있어요…',
    ja: 'このパックの以前の購入を確認する必要があります。確認しています…',
    'zh-Hant': '這個金幣包先前的購買需要確認。正在確認…',
    'zh-Hans': '此金币包之前的购买需要核查。正在核查…',
    pt: 'Uma compra anterior deste pacote precisa ser verificada. Verificando agora…',
    es: 'Hay que revisar una compra anterior de este paquete. Revisando ahora…',
  },
  taken: {
    en: 'Another account on this phone has an unfinished purchase of this pack. You can buy the other packs.',
    ko: '이 휴대폰의 다른 계정에 끝나지 않은 이 상품의 구매가 있어요. 다른 상품은 구매할 수 있어요.',
    ja: 'このスマートフォンの別のアカウントに、このパックの完了していない購入があります。ほかのパックは購入できます。',
    'zh-Hant': '這支手機上的另一個帳號還有這個金幣包的未完成購買。你可以購買其他金幣包。',
    'zh-Hans': '此手机上的另一个账号还有此金币包的未完成购买。你可以购买其他金币包。',
    pt: 'Outra conta neste celular tem uma compra não concluída deste pacote. Você pode comprar os outros pacotes.',
    es: 'Otra cuenta en este teléfono tiene una compra sin terminar de este paquete. Puedes comprar los demás.',
  },
  unavailable: {
    en: 'The store could not be reached. Check purchases before paying again.',
    ko: '스토어에 연결하지 못했어요. 다시 결제하기 전에 구매 내역을 확인해 주세요.',
    ja: 'ストアに接続できませんでした。もう一度支払う前に、購入履歴をご確認ください。',
    'zh-Hant': '無法連線到商店。再次付款前，請先檢查購買紀錄。',
    'zh-Hans': '无法连接商店。再次支付前，请先检查购买记录。',
    pt: 'Não foi possível acessar a loja. Verifique as compras antes de pagar de novo.',
    es: 'No pudimos conectar con la tienda. Revisa las compras antes de volver a pagar.',
  },
  failed: {
    en: 'The purchase result could not be confirmed. Check purchases before paying again.',
    ko: '구매 결과를 확인하지 못했어요. 다시 결제하기 전에 구매 내역을 확인해 주세요.',
    ja: '購入の結果を確認できませんでした。もう一度支払う前に、購入履歴をご確認ください。',
    'zh-Hant': '無法確認購買結果。再次付款前，請先檢查購買紀錄。',
    'zh-Hans': '无法确认购买结果。再次支付前，请先检查购买记录。',
    pt: 'Não foi possível confirmar o resultado da compra. Verifique as compras antes de pagar de novo.',
    es: 'No pudimos confirmar el resultado de la compra. Revisa las compras antes de volver a pagar.',
  },
}

/** Returns the notice for a result, or null if it needs none, such as after the viewer has cancelled. */
export const storeOutcomeCopy = (outcome: StoreNotice, locale: UiLocale): string | null =>
  outcome === 'cancelled' || outcome === 'nothing_to_restore' ? null : phrase(NOTICES[outcome], locale)
