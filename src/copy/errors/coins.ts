import { everyLocale } from '../inline'

/** Errors about coins and automatic rentals. */
export const COIN_ERROR_COPY = Object.freeze({
  INSUFFICIENT_COINS: everyLocale(
    "You don't have enough coins. Top up coins, then try again.",
    '코인이 부족해요. 충전한 뒤 다시 시도해 주세요.',
    'コインが足りません。チャージしてからもう一度お試しください。',
    {
      'zh-Hant': '金幣不足。請儲值後再試一次。',
      'zh-Hans': '金币不足。请充值后重试。',
      pt: 'Você não tem moedas suficientes. Faça uma recarga e tente novamente.',
      es: 'No tienes suficientes monedas. Recarga monedas e inténtalo de nuevo.',
    },
  ),
  AUTO_RENT_NOT_CHARGED: everyLocale(
    'No coins were charged.',
    '코인은 사용되지 않았어요.',
    'コインは使われていません。',
    {
      'zh-Hant': '沒有扣除金幣。',
      'zh-Hans': '没有扣除金币。',
      pt: 'Nenhuma moeda foi cobrada.',
      es: 'No se cobró ninguna moneda.',
    },
  ),
  AUTO_RENT_OFFER_CHANGED: everyLocale(
    'The rental terms for this episode changed, so nothing was charged automatically. Review the new terms, then rent.',
    '이 에피소드의 대여 조건이 바뀌어 자동으로 대여하지 않았어요. 새 조건을 확인한 뒤 대여해 주세요.',
    'このエピソードのレンタル条件が変わったため、自動レンタルは行われませんでした。新しい条件を確認してからレンタルしてください。',
    {
      'zh-Hant': '這一集的租借條件已變更，因此沒有自動扣除金幣。請確認新條件後再租借。',
      'zh-Hans': '这一集的租借条件已变更，因此没有自动扣除金币。请确认新条件后再租借。',
      pt: 'As condições de aluguel deste episódio mudaram, então nada foi cobrado automaticamente. Confira as novas condições e alugue.',
      es: 'Las condiciones de alquiler de este episodio cambiaron, así que no se cobró nada automáticamente. Revisa las nuevas condiciones y alquílalo.',
    },
  ),
  AUTO_RENT_OFFER_MISSING: everyLocale(
    "This episode can't be rented right now.",
    '지금은 이 에피소드를 대여할 수 없어요.',
    '現在、このエピソードはレンタルできません。',
    {
      'zh-Hant': '目前無法租借這一集。',
      'zh-Hans': '目前无法租借这一集。',
      pt: 'Não é possível alugar este episódio agora.',
      es: 'Este episodio no se puede alquilar en este momento.',
    },
  ),
  AUTO_RENT_UNCONFIRMED: everyLocale(
    'We could not confirm whether coins were charged.',
    '코인이 사용됐는지 확인하지 못했어요.',
    'コインが使われたかどうかを確認できませんでした。',
    {
      'zh-Hant': '無法確認是否已扣除金幣。',
      'zh-Hans': '无法确认是否已扣除金币。',
      pt: 'Não foi possível confirmar se as moedas foram cobradas.',
      es: 'No pudimos confirmar si se cobraron monedas.',
    },
  ),
  AUTO_RENT_CONNECTION: everyLocale(
    'The connection dropped before the result arrived. Check your balance and rental, then try again.',
    '결과를 받기 전에 연결이 끊겼어요. 잔액과 대여 내역을 확인한 뒤 다시 시도해 주세요.',
    '結果が届く前に接続が切れました。残高とレンタル状況を確認してから、もう一度お試しください。',
    {
      'zh-Hant': '收到結果前連線中斷了。請確認餘額和租借紀錄後再試一次。',
      'zh-Hans': '收到结果前连接中断了。请确认余额和租借记录后重试。',
      pt: 'A conexão caiu antes de o resultado chegar. Confira seu saldo e o aluguel e tente novamente.',
      es: 'La conexión se cortó antes de recibir el resultado. Revisa tu saldo y el alquiler e inténtalo de nuevo.',
    },
  ),
  AUTO_RENT_TURNED_OFF: everyLocale(
    '"Keep watching without interruptions" was turned off on another device. Confirm here to rent.',
    '다른 기기에서 ‘끊김 없이 연속 보기’를 껐어요. 대여하려면 여기서 확인해 주세요.',
    '別の端末で「途切れず連続視聴」がオフになりました。レンタルするには、ここで確認してください。',
    {
      'zh-Hant': '「不中斷連續觀看」已在其他裝置上關閉。如要租借，請在這裡確認。',
      'zh-Hans': '“不间断连续观看”已在其他设备上关闭。如要租借，请在此确认。',
      pt: '“Assistir sem interrupções” foi desativado em outro dispositivo. Confirme aqui para alugar.',
      es: '“Ver sin interrupciones” se desactivó en otro dispositivo. Confirma aquí para alquilar.',
    },
  ),
  WALLET_FROZEN: everyLocale(
    'Coin use is paused while one of your top-ups is checked (for example a store refund). Episodes you already rented stay available. Contact VORDA support if you need help.',
    '충전 내역 하나를 확인하는 동안(예: 스토어 환불) 코인을 쓸 수 없어요. 이미 대여한 에피소드는 그대로 볼 수 있어요. 도움이 필요하면 VORDA 고객 지원에 문의해 주세요.',
    'チャージの確認中（ストアの返金など）のため、コインの利用を一時停止しています。レンタル済みのエピソードは引き続きご覧いただけます。お困りのときはVORDAサポートにお問い合わせください。',
    {
      'zh-Hant':
        '你有一筆儲值正在確認（例如商店退款），金幣暫時無法使用。已租借的集數仍可觀看。如需協助，請聯絡 VORDA 客服。',
      'zh-Hans':
        '你有一笔充值正在核查（例如商店退款），金币暂时无法使用。已租借的集数仍可观看。如需帮助，请联系 VORDA 客服。',
      pt: 'O uso de moedas está pausado enquanto verificamos uma das suas recargas (por exemplo, um reembolso da loja). Os episódios já alugados continuam disponíveis. Se precisar de ajuda, fale com o suporte do VORDA.',
      es: 'El uso de monedas está en pausa mientras revisamos una de tus recargas (por ejemplo, un reembolso de la tienda). Los episodios que ya alquilaste siguen disponibles. Si necesitas ayuda, contacta al soporte de VORDA.',
    },
  ),
})
