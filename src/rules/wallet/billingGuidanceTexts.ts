import type { Phrase } from '../phrase'
import { supportTexts } from '../support/supportTexts'

/** The action that is offered to a viewer after a problem with a top-up. */
export type BillingAction = 'reconnect' | 'reload' | 'check' | 'support'

export const BILLING_ACTION_LABELS: Readonly<Record<BillingAction, Phrase>> = {
  reconnect: {
    en: 'Reconnect',
    ko: '다시 연결',
    ja: '再接続',
    'zh-Hant': '重新連線',
    'zh-Hans': '重新连接',
    pt: 'Reconectar',
    es: 'Reconectar',
  },
  reload: {
    en: 'Reload',
    ko: '새로고침',
    ja: '再読み込み',
    'zh-Hant': '重新整理',
    'zh-Hans': '刷新',
    pt: 'Atualizar',
    es: 'Actualizar',
  },
  check: {
    en: 'Check purchases',
    ko: '구매 내역 확인',
    ja: '購入履歴を確認',
    'zh-Hant': '檢查購買紀錄',
    'zh-Hans': '检查购买记录',
    pt: 'Verificar compras',
    es: 'Revisar compras',
  },
  support: supportTexts.contactSupport,
}

export type BillingGuidanceCase =
  | 'connect'
  | 'products'
  | 'unavailable'
  | 'account'
  | 'delayed'
  | 'unresolved'
  | 'billing'
  | 'funds'
  | 'ineligible'
  | 'support'
  | 'pending'
  | 'owned'

type Guidance = Readonly<{ title: Phrase; body: Phrase; action: BillingAction }>

/**
 * `{store}` is the name of the phone's app store. The bodies quote button labels from
 * `BILLING_ACTION_LABELS`, so change both together.
 */
export const BILLING_GUIDANCE: Readonly<Record<BillingGuidanceCase, Guidance>> = {
  connect: {
    action: 'reconnect',
    title: {
      en: 'Could not start your top-up',
      ko: '충전을 시작하지 못했어요',
      ja: 'チャージを開始できませんでした',
      'zh-Hant': '無法開始儲值',
      'zh-Hans': '无法开始充值',
      pt: 'Não foi possível iniciar a recarga',
      es: 'No se pudo iniciar la recarga',
    },
    body: {
      en: 'We cannot connect to {store} right now. Tap Reconnect.',
      ko: '지금 {store}에 연결할 수 없어요. ‘다시 연결’을 탭해 주세요.',
      ja: '現在{store}に接続できません。「再接続」をタップしてください。',
      'zh-Hant': '目前無法連線到 {store}。請點選「重新連線」。',
      'zh-Hans': '目前无法连接 {store}。请点击“重新连接”。',
      pt: 'Sem conexão com {store} no momento. Toque em “Reconectar”.',
      es: 'No podemos conectar con {store} en este momento. Toca “Reconectar”.',
    },
  },
  products: {
    action: 'reload',
    title: {
      en: 'Could not load top-up packs',
      ko: '코인 상품을 불러오지 못했어요',
      ja: 'コインパックを読み込めませんでした',
      'zh-Hant': '無法載入金幣包',
      'zh-Hans': '无法加载金币包',
      pt: 'Não foi possível carregar os pacotes de moedas',
      es: 'No se pudieron cargar los paquetes de monedas',
    },
    body: {
      en: 'There was a problem loading product details. Tap Reload to check the list again.',
      ko: '상품 정보를 불러오는 중에 문제가 생겼어요. ‘새로고침’을 탭해서 목록을 다시 확인해 주세요.',
      ja: '商品情報の読み込み中に問題が発生しました。「再読み込み」をタップして、一覧をもう一度ご確認ください。',
      'zh-Hant': '載入商品資訊時發生問題。請點選「重新整理」再次查看清單。',
      'zh-Hans': '加载商品信息时出现问题。请点击“刷新”重新查看列表。',
      pt: 'Houve um problema ao carregar os detalhes dos pacotes. Toque em “Atualizar” para conferir a lista de novo.',
      es: 'Hubo un problema al cargar los detalles de los paquetes. Toca “Actualizar” para revisar la lista de nuevo.',
    },
  },
  unavailable: {
    action: 'reload',
    title: {
      en: 'This pack is unavailable right now',
      ko: '지금은 이 상품을 살 수 없어요',
      ja: 'このパックは現在購入できません',
      'zh-Hant': '目前無法購買這個金幣包',
      'zh-Hans': '目前无法购买此金币包',
      pt: 'Este pacote está indisponível no momento',
      es: 'Este paquete no está disponible en este momento',
    },
    body: {
      en: 'Reload the product list. Contact support if the pack you need is missing.',
      ko: '상품 목록을 새로고침해 주세요. 필요한 상품이 없으면 고객 지원에 문의해 주세요.',
      ja: '商品一覧を再読み込みしてください。必要なパックが見つからないときは、サポートにお問い合わせください。',
      'zh-Hant': '請重新整理商品清單。如果找不到需要的金幣包，請聯絡客服。',
      'zh-Hans': '请刷新商品列表。如果找不到需要的金币包，请联系客服。',
      pt: 'Atualize a lista de pacotes. Se o pacote que você quer não aparecer, fale com o suporte.',
      es: 'Actualiza la lista de paquetes. Si falta el que necesitas, contacta a soporte.',
    },
  },
  account: {
    action: 'reload',
    title: {
      en: 'Could not finish preparing your top-up',
      ko: '충전 준비를 마치지 못했어요',
      ja: 'チャージの準備を完了できませんでした',
      'zh-Hant': '無法完成儲值準備',
      'zh-Hans': '无法完成充值准备',
      pt: 'Não foi possível concluir a preparação da recarga',
      es: 'No se pudo terminar de preparar la recarga',
    },
    body: {
      en: 'We could not load the information needed for your top-up. Tap Reload.',
      ko: '충전에 필요한 정보를 불러오지 못했어요. ‘새로고침’을 탭해 주세요.',
      ja: 'チャージに必要な情報を読み込めませんでした。「再読み込み」をタップしてください。',
      'zh-Hant': '無法載入儲值所需的資訊。請點選「重新整理」。',
      'zh-Hans': '无法加载充值所需的信息。请点击“刷新”。',
      pt: 'Não foi possível carregar as informações necessárias para a recarga. Toque em “Atualizar”.',
      es: 'No pudimos cargar la información necesaria para la recarga. Toca “Actualizar”.',
    },
  },
  delayed: {
    action: 'reload',
    title: {
      en: 'Your top-up is taking longer to prepare',
      ko: '충전 준비가 늦어지고 있어요',
      ja: 'チャージの準備に時間がかかっています',
      'zh-Hant': '儲值準備需要較長時間',
      'zh-Hans': '充值准备需要较长时间',
      pt: 'A preparação da recarga está demorando',
      es: 'La recarga está tardando en prepararse',
    },
    body: {
      en: 'Some information has not loaded yet. Tap Reload to check again.',
      ko: '아직 불러오지 못한 정보가 있어요. ‘새로고침’을 탭해서 다시 확인해 주세요.',
      ja: 'まだ読み込まれていない情報があります。「再読み込み」をタップして、もう一度ご確認ください。',
      'zh-Hant': '部分資訊尚未載入。請點選「重新整理」再次確認。',
      'zh-Hans': '部分信息尚未加载。请点击“刷新”再次确认。',
      pt: 'Algumas informações ainda não carregaram. Toque em “Atualizar” para conferir de novo.',
      es: 'Parte de la información aún no se cargó. Toca “Actualizar” para revisar de nuevo.',
    },
  },
  unresolved: {
    action: 'check',
    title: {
      en: 'Could not confirm your top-up result',
      ko: '충전 결과를 확인하지 못했어요',
      ja: 'チャージの結果を確認できませんでした',
      'zh-Hant': '無法確認儲值結果',
      'zh-Hans': '无法确认充值结果',
      pt: 'Não foi possível confirmar o resultado da recarga',
      es: 'No se pudo confirmar el resultado de la recarga',
    },
    body: {
      en: 'Before paying again, tap Check purchases to check purchases in progress and coin credit.',
      ko: '다시 결제하기 전에 ‘구매 내역 확인’을 탭해서 진행 중인 구매와 코인 충전 여부를 확인해 주세요.',
      ja: 'もう一度支払う前に、「購入履歴を確認」をタップして、進行中の購入とコインの追加状況をご確認ください。',
      'zh-Hant': '再次付款前，請先點選「檢查購買紀錄」，確認進行中的購買和金幣是否入帳。',
      'zh-Hans': '再次支付前，请先点击“检查购买记录”，确认进行中的购买和金币是否到账。',
      pt: 'Antes de pagar de novo, toque em “Verificar compras” para conferir as compras em andamento e se as moedas foram adicionadas.',
      es: 'Antes de volver a pagar, toca “Revisar compras” para ver las compras en curso y si se agregaron las monedas.',
    },
  },
  billing: {
    action: 'support',
    title: {
      en: '{store} could not complete this payment',
      ko: '{store}에서 결제를 완료하지 못했어요',
      ja: '{store}で支払いを完了できませんでした',
      'zh-Hant': '{store} 無法完成這筆付款',
      'zh-Hans': '{store} 无法完成此笔支付',
      pt: '{store} não concluiu este pagamento',
      es: '{store} no pudo completar este pago',
    },
    body: {
      en: 'Check any guidance shown by the store. Contact support if you need help.',
      ko: '스토어에 표시된 안내를 확인해 주세요. 도움이 필요하면 고객 지원에 문의해 주세요.',
      ja: 'ストアに表示された案内をご確認ください。お困りのときはサポートにお問い合わせください。',
      'zh-Hant': '請查看商店顯示的說明。如需協助，請聯絡客服。',
      'zh-Hans': '请查看商店显示的说明。如需帮助，请联系客服。',
      pt: 'Veja as orientações exibidas pela loja. Se precisar de ajuda, fale com o suporte.',
      es: 'Revisa las indicaciones de la tienda. Si necesitas ayuda, contacta a soporte.',
    },
  },
  funds: {
    action: 'check',
    title: {
      en: 'Check your payment method',
      ko: '결제 수단을 확인해 주세요',
      ja: 'お支払い方法をご確認ください',
      'zh-Hant': '請確認付款方式',
      'zh-Hans': '请确认支付方式',
      pt: 'Confira sua forma de pagamento',
      es: 'Revisa tu método de pago',
    },
    body: {
      en: '{store} reported insufficient funds. Tap Check purchases to check the top-up result first.',
      ko: '{store}에서 잔액이 부족하다고 알려 왔어요. 먼저 ‘구매 내역 확인’을 탭해서 충전 결과를 확인해 주세요.',
      ja: '{store}から残高不足の通知がありました。まず「購入履歴を確認」をタップして、チャージの結果をご確認ください。',
      'zh-Hant': '{store} 回報餘額不足。請先點選「檢查購買紀錄」，確認儲值結果。',
      'zh-Hans': '{store} 提示余额不足。请先点击“检查购买记录”，确认充值结果。',
      pt: '{store} informou saldo insuficiente. Primeiro, toque em “Verificar compras” para conferir o resultado da recarga.',
      es: '{store} informó que no hay fondos suficientes. Primero toca “Revisar compras” para ver el resultado de la recarga.',
    },
  },
  ineligible: {
    action: 'support',
    title: {
      en: 'This purchase cannot proceed',
      ko: '이 구매를 진행할 수 없어요',
      ja: 'この購入を続けられません',
      'zh-Hant': '無法繼續這筆購買',
      'zh-Hans': '无法继续此次购买',
      pt: 'Não é possível continuar esta compra',
      es: 'No es posible continuar con esta compra',
    },
    body: {
      en: '{store} reported that this purchase is not eligible. Contact support if the reason is unclear.',
      ko: '{store}에서 이 구매를 진행할 수 없다고 알려 왔어요. 이유를 알기 어려우면 고객 지원에 문의해 주세요.',
      ja: '{store}から、この購入は対象外との通知がありました。理由がわからないときは、サポートにお問い合わせください。',
      'zh-Hant': '{store} 回報這筆購買不符合資格。如果不清楚原因，請聯絡客服。',
      'zh-Hans': '{store} 提示此次购买不符合条件。如果不清楚原因，请联系客服。',
      pt: '{store} informou que esta compra não é permitida. Se o motivo não estiver claro, fale com o suporte.',
      es: '{store} informó que esta compra no está permitida. Si el motivo no está claro, contacta a soporte.',
    },
  },
  support: {
    action: 'support',
    title: {
      en: 'We need to check your top-up',
      ko: '충전 내역을 확인해야 해요',
      ja: 'チャージの確認が必要です',
      'zh-Hant': '我們需要確認這筆儲值',
      'zh-Hans': '我们需要核查此笔充值',
      pt: 'Precisamos verificar sua recarga',
      es: 'Necesitamos revisar tu recarga',
    },
    body: {
      en: 'Tap Contact support to prefill the error details. You can review them before sending.',
      ko: '‘고객 지원에 문의’를 탭하면 오류 정보가 미리 채워져요. 보내기 전에 확인할 수 있어요.',
      ja: '「サポートに問い合わせる」をタップすると、エラーの詳細が自動で入力されます。送信前に確認できます。',
      'zh-Hant': '點選「聯絡客服」會自動填入錯誤資訊，送出前可以先確認。',
      'zh-Hans': '点击“联系客服”会自动填入错误信息，发送前可以先查看。',
      pt: 'Toque em “Falar com o suporte” para preencher os detalhes do erro. Você pode conferir tudo antes de enviar.',
      es: 'Toca “Contactar a soporte” para completar los detalles del error. Puedes revisarlos antes de enviarlos.',
    },
  },
  pending: {
    action: 'check',
    title: {
      en: 'The store is processing your payment',
      ko: '스토어에서 결제를 처리하고 있어요',
      ja: 'ストアで支払いを処理しています',
      'zh-Hant': '商店正在處理你的付款',
      'zh-Hans': '商店正在处理你的支付',
      pt: 'A loja está processando seu pagamento',
      es: 'La tienda está procesando tu pago',
    },
    body: {
      en: 'Payment is not complete yet. Check purchases again later.',
      ko: '결제가 아직 끝나지 않았어요. 잠시 후 구매 내역을 다시 확인해 주세요.',
      ja: '支払いはまだ完了していません。しばらくしてから、もう一度購入履歴をご確認ください。',
      'zh-Hant': '付款尚未完成。請稍後再檢查購買紀錄。',
      'zh-Hans': '支付尚未完成。请稍后再检查购买记录。',
      pt: 'O pagamento ainda não foi concluído. Verifique as compras novamente mais tarde.',
      es: 'El pago aún no se completó. Revisa las compras de nuevo más tarde.',
    },
  },
  owned: {
    action: 'check',
    title: {
      en: 'Check an earlier purchase',
      ko: '이전 구매를 확인해 주세요',
      ja: '以前の購入をご確認ください',
      'zh-Hant': '請確認先前的購買',
      'zh-Hans': '请确认之前的购买',
      pt: 'Confira uma compra anterior',
      es: 'Revisa una compra anterior',
    },
    body: {
      en: 'Do not pay for the same pack again. Tap Check purchases to check its result.',
      ko: '같은 상품을 다시 결제하지 마세요. ‘구매 내역 확인’을 탭해서 결과를 확인해 주세요.',
      ja: '同じパックの支払いを繰り返さないでください。「購入履歴を確認」をタップして、結果をご確認ください。',
      'zh-Hant': '請勿重複購買同一個金幣包。點選「檢查購買紀錄」確認結果。',
      'zh-Hans': '请勿重复购买同一金币包。点击“检查购买记录”确认结果。',
      pt: 'Não pague de novo pelo mesmo pacote. Toque em “Verificar compras” para conferir o resultado.',
      es: 'No vuelvas a pagar el mismo paquete. Toca “Revisar compras” para ver el resultado.',
    },
  },
}
