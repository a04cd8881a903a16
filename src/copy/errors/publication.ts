import { everyLocale } from '../inline'

/** Errors about public, paused, archived or hidden works, and their products and prices. */
export const PUBLICATION_ERROR_TEXTS = Object.freeze({
  WORK_RESUME_NOT_PAUSED: everyLocale(
    'Only a paused work can be made public again.',
    '공개를 중단한 작품만 다시 공개할 수 있어요.',
    '公開を再開できるのは、公開を停止した作品だけです。',
    {
      'zh-Hant': '只有暫停公開的作品才能重新公開。',
      'zh-Hans': '只有暂停公开的作品才能重新公开。',
      pt: 'Só uma obra pausada pode voltar a ser pública.',
      es: 'Solo una obra en pausa puede volver a ser pública.',
    },
  ),
  WORK_ALREADY_PUBLISHED: everyLocale(
    'This work is already published.',
    '이미 공개한 작품이에요.',
    'この作品はすでに公開されています。',
    {
      'zh-Hant': '這部作品已經發布。',
      'zh-Hans': '这部作品已经发布。',
      pt: 'Esta obra já foi publicada.',
      es: 'Esta obra ya está publicada.',
    },
  ),
  WORK_ARCHIVE_FORBIDDEN: everyLocale(
    'This work cannot be archived: it has been published or has viewer purchases. Pause it instead.',
    '공개한 적이 있거나 구매한 시청자가 있어 작품을 보관 처리할 수 없어요. 대신 공개를 중단해 주세요.',
    '公開したことがあるか、購入者がいるため、この作品はアーカイブできません。代わりに公開を停止してください。',
    {
      'zh-Hant': '這部作品曾經發布或已有觀眾購買，因此無法封存。請改為暫停公開。',
      'zh-Hans': '这部作品曾经发布或已有观众购买，因此无法归档。请改为暂停公开。',
      pt: 'Esta obra não pode ser arquivada porque já foi publicada ou comprada. Em vez disso, pause a obra.',
      es: 'Esta obra no se puede archivar porque ya se publicó o alguien la compró. En su lugar, ponla en pausa.',
    },
  ),
  WORK_HOLD_REASON_REQUIRED: everyLocale(
    'Enter a reason for putting this work on hold.',
    '작품 공개를 중단하는 이유를 입력해 주세요.',
    'この作品を保留にする理由を入力してください。',
    {
      'zh-Hant': '請輸入暫停這部作品的原因。',
      'zh-Hans': '请输入暂停这部作品的原因。',
      pt: 'Informe o motivo para suspender esta obra.',
      es: 'Ingresa el motivo para suspender esta obra.',
    },
  ),
  WORK_ARCHIVE_REASON_REQUIRED: everyLocale(
    'Enter a reason for archiving this work.',
    '작품을 보관 처리하는 이유를 입력해 주세요.',
    'この作品をアーカイブする理由を入力してください。',
    {
      'zh-Hant': '請輸入封存這部作品的原因。',
      'zh-Hans': '请输入归档这部作品的原因。',
      pt: 'Informe o motivo para arquivar esta obra.',
      es: 'Ingresa el motivo para archivar esta obra.',
    },
  ),
  WORK_ALREADY_ARCHIVED: everyLocale(
    'This work is already archived.',
    '이미 보관 처리한 작품이에요.',
    'この作品はすでにアーカイブされています。',
    {
      'zh-Hant': '這部作品已經封存。',
      'zh-Hans': '这部作品已经归档。',
      pt: 'Esta obra já está arquivada.',
      es: 'Esta obra ya está archivada.',
    },
  ),
  WORK_NOT_ARCHIVED: everyLocale(
    'This work is not archived.',
    '보관 처리한 작품이 아니에요.',
    'この作品はアーカイブされていません。',
    {
      'zh-Hant': '這部作品尚未封存。',
      'zh-Hans': '这部作品尚未归档。',
      pt: 'Esta obra não está arquivada.',
      es: 'Esta obra no está archivada.',
    },
  ),
  CHANNEL_ARCHIVE_FORBIDDEN: everyLocale(
    'This channel cannot be hidden while a work is live or waiting for review. Pause the work or finish the review first.',
    '공개 중이거나 검토를 기다리는 작품이 있어 채널을 숨길 수 없어요. 먼저 작품 공개를 중단하거나 검토를 마쳐 주세요.',
    '公開中または審査待ちの作品があるため、チャンネルを非表示にできません。先に作品の公開を停止するか、審査を終えてください。',
    {
      'zh-Hant': '頻道仍有公開中或等待審核的作品，因此無法隱藏。請先暫停公開作品或完成審核。',
      'zh-Hans': '频道仍有公开中或等待审核的作品，因此无法隐藏。请先暂停公开作品或完成审核。',
      pt: 'Este canal não pode ser ocultado enquanto houver uma obra no ar ou aguardando análise. Pause a obra ou conclua a análise primeiro.',
      es: 'Este canal no se puede ocultar mientras haya una obra pública o en espera de revisión. Primero pausa la obra o termina la revisión.',
    },
  ),
  CHANNEL_ARCHIVE_REASON_REQUIRED: everyLocale(
    'Enter a reason for hiding this channel.',
    '채널을 숨기는 이유를 입력해 주세요.',
    'このチャンネルを非表示にする理由を入力してください。',
    {
      'zh-Hant': '請輸入隱藏這個頻道的原因。',
      'zh-Hans': '请输入隐藏此频道的原因。',
      pt: 'Informe o motivo para ocultar este canal.',
      es: 'Ingresa el motivo para ocultar este canal.',
    },
  ),
  CHANNEL_ALREADY_ARCHIVED: everyLocale(
    'This channel is already hidden.',
    '이미 숨긴 채널이에요.',
    'このチャンネルはすでに非表示です。',
    {
      'zh-Hant': '這個頻道已經隱藏。',
      'zh-Hans': '此频道已经隐藏。',
      pt: 'Este canal já está oculto.',
      es: 'Este canal ya está oculto.',
    },
  ),
  CHANNEL_NOT_ARCHIVED: everyLocale(
    'This channel is not hidden.',
    '숨긴 채널이 아니에요.',
    'このチャンネルは非表示になっていません。',
    {
      'zh-Hant': '這個頻道沒有隱藏。',
      'zh-Hans': '此频道没有隐藏。',
      pt: 'Este canal não está oculto.',
      es: 'Este canal no está oculto.',
    },
  ),
  CHANNEL_ARCHIVED: everyLocale(
    'This channel is hidden. Show the channel again before publishing its works.',
    '숨긴 채널이에요. 채널을 다시 표시한 뒤 작품을 공개해 주세요.',
    'このチャンネルは非表示です。作品を公開する前に、チャンネルをもう一度表示してください。',
    {
      'zh-Hant': '這個頻道已隱藏。請先重新顯示頻道，再發布作品。',
      'zh-Hans': '此频道已隐藏。请先重新显示频道，再发布作品。',
      pt: 'Este canal está oculto. Mostre o canal novamente antes de publicar as obras.',
      es: 'Este canal está oculto. Vuelve a mostrarlo antes de publicar sus obras.',
    },
  ),
  CHANNEL_HIDDEN: everyLocale(
    'VORDA operations made this channel private. Its works stay hidden from viewers and cannot be published until operations make the channel public again.',
    'VORDA 운영팀이 이 채널을 비공개로 바꿨어요. 운영팀이 다시 공개할 때까지 작품이 시청자에게 보이지 않고, 새로 공개할 수도 없어요.',
    'VORDA運営がこのチャンネルを非公開にしました。運営が公開に戻すまで、作品は視聴者に表示されず、公開もできません。',
    {
      'zh-Hant':
        'VORDA 營運團隊已將這個頻道設為不公開。在營運團隊重新公開之前，觀眾看不到頻道的作品，也無法發布作品。',
      'zh-Hans':
        'VORDA 运营团队已将此频道设为不公开。在运营团队重新公开之前，观众看不到频道的作品，也无法发布作品。',
      pt: 'A equipe do VORDA tornou este canal privado. As obras ficam ocultas e não podem ser publicadas até que a equipe torne o canal público de novo.',
      es: 'El equipo de VORDA hizo privado este canal. Sus obras quedan ocultas y no se pueden publicar hasta que el equipo vuelva a hacer público el canal.',
    },
  ),
  CHANNEL_ALREADY_HIDDEN: everyLocale(
    'This channel is already private.',
    '이미 비공개인 채널이에요.',
    'このチャンネルはすでに非公開です。',
    {
      'zh-Hant': '這個頻道已經設為不公開。',
      'zh-Hans': '此频道已经设为不公开。',
      pt: 'Este canal já é privado.',
      es: 'Este canal ya es privado.',
    },
  ),
  CHANNEL_NOT_HIDDEN: everyLocale(
    'This channel is not private.',
    '비공개 채널이 아니에요.',
    'このチャンネルは非公開ではありません。',
    {
      'zh-Hant': '這個頻道並未設為不公開。',
      'zh-Hans': '此频道并未设为不公开。',
      pt: 'Este canal não é privado.',
      es: 'Este canal no es privado.',
    },
  ),
  CHANNEL_VISIBILITY_REASON_REQUIRED: everyLocale(
    'Enter a reason for changing who can see this channel.',
    '채널 공개 상태를 바꾸는 이유를 입력해 주세요.',
    'このチャンネルの公開設定を変える理由を入力してください。',
    {
      'zh-Hant': '請輸入變更這個頻道公開狀態的原因。',
      'zh-Hans': '请输入更改此频道公开状态的原因。',
      pt: 'Informe o motivo para mudar a visibilidade deste canal.',
      es: 'Ingresa el motivo para cambiar la visibilidad de este canal.',
    },
  ),
  WORK_VISIBILITY_REASON_REQUIRED: everyLocale(
    'Enter a reason for changing who can see this work.',
    '작품 공개 상태를 바꾸는 이유를 입력해 주세요.',
    'この作品の公開設定を変える理由を入力してください。',
    {
      'zh-Hant': '請輸入變更這部作品公開狀態的原因。',
      'zh-Hans': '请输入更改这部作品公开状态的原因。',
      pt: 'Informe o motivo para mudar a visibilidade desta obra.',
      es: 'Ingresa el motivo para cambiar la visibilidad de esta obra.',
    },
  ),
  WORK_ALREADY_PUBLIC: everyLocale(
    'This work is already public.',
    '이미 공개 중인 작품이에요.',
    'この作品はすでに公開中です。',
    {
      'zh-Hant': '這部作品已經公開。',
      'zh-Hans': '这部作品已经公开。',
      pt: 'Esta obra já é pública.',
      es: 'Esta obra ya es pública.',
    },
  ),
  WORK_NEVER_PUBLISHED: everyLocale(
    'This work has never been published. It goes public through the content review.',
    '아직 공개한 적이 없는 작품이에요. 작품 검토를 거쳐 공개돼요.',
    'この作品はまだ公開されたことがありません。審査を通ると公開されます。',
    {
      'zh-Hant': '這部作品從未發布。通過內容審核後才會公開。',
      'zh-Hans': '这部作品从未发布。通过内容审核后才会公开。',
      pt: 'Esta obra nunca foi publicada. Ela fica pública depois da análise de conteúdo.',
      es: 'Esta obra nunca se publicó. Se hará pública después de la revisión de contenido.',
    },
  ),
  OFFER_VERSION_CONFLICT: everyLocale(
    'Another product was saved. Your inputs are still here. Refresh products, check the current prices, then save again.',
    '다른 상품이 저장됐어요. 입력한 내용은 그대로 있어요. 상품을 새로고침하고 현재 가격을 확인한 뒤 다시 저장해 주세요.',
    '別の商品が保存されました。入力中の内容は残っています。商品を再読み込みし、現在の価格を確認してから、もう一度保存してください。',
    {
      'zh-Hant': '已有其他商品儲存。你輸入的內容仍保留著。請重新整理商品並確認目前價格，然後再儲存。',
      'zh-Hans': '已有其他商品保存。你输入的内容仍然保留。请刷新商品并确认当前价格，然后再保存。',
      pt: 'Outro produto foi salvo. O que você preencheu continua aqui. Atualize os produtos, confira os preços atuais e salve de novo.',
      es: 'Se guardó otro producto. Lo que ingresaste sigue aquí. Actualiza los productos, revisa los precios actuales y guarda de nuevo.',
    },
  ),
  COIN_OFFER_INVALID: everyLocale(
    'Check the title, coin price, included episodes and access duration.',
    '제목과 코인 가격, 포함된 에피소드, 이용 기간을 확인해 주세요.',
    'タイトル、コイン価格、対象エピソード、視聴期間をご確認ください。',
    {
      'zh-Hant': '請檢查標題、金幣價格、包含的集數和觀看期限。',
      'zh-Hans': '请检查标题、金币价格、包含的集数和观看期限。',
      pt: 'Confira o título, o preço em moedas, os episódios incluídos e o tempo de acesso.',
      es: 'Revisa el título, el precio en monedas, los episodios incluidos y la duración del acceso.',
    },
  ),
  OFFER_RIGHTS_INVALID: everyLocale(
    'These episodes need current paid release rights. Ask VORDA operations to verify them, then refresh products.',
    '이 에피소드에는 유효한 유료 공개 권리가 필요해요. VORDA 운영팀에 확인을 요청한 뒤 상품을 새로고침해 주세요.',
    'これらのエピソードには、有効な有料配信権が必要です。VORDA運営に確認を依頼してから、商品を再読み込みしてください。',
    {
      'zh-Hant': '這些集數需要有效的付費發行權。請洽 VORDA 營運團隊確認，再重新整理商品。',
      'zh-Hans': '这些集数需要有效的付费发行权。请联系 VORDA 运营团队确认，再刷新商品。',
      pt: 'Estes episódios precisam de direitos válidos de exibição paga. Peça à equipe do VORDA para verificar e atualize os produtos.',
      es: 'Estos episodios necesitan derechos vigentes de exhibición de pago. Pide al equipo de VORDA que los verifique y actualiza los productos.',
    },
  ),
  OFFER_FREE_EPISODE: everyLocale(
    'Free episodes cannot be included in a paid product.',
    '무료 에피소드는 유료 상품에 넣을 수 없어요.',
    '無料エピソードは有料商品に含められません。',
    {
      'zh-Hant': '免費集數無法加入付費商品。',
      'zh-Hans': '免费集数无法加入付费商品。',
      pt: 'Episódios grátis não podem fazer parte de um produto pago.',
      es: 'Los episodios gratis no pueden formar parte de un producto de pago.',
    },
  ),
  EPISODE_PRICE_INVALID: everyLocale(
    'Set the price in 10-coin steps from 10 to 5,000 coins.',
    '가격은 10코인부터 5,000코인까지 10코인 단위로 정해 주세요.',
    '価格は10〜5,000コインの範囲で、10コイン単位で設定してください。',
    {
      'zh-Hant': '請以 10 金幣為單位，將價格設為 10 至 5,000 金幣。',
      'zh-Hans': '请以 10 金币为单位，将价格设为 10 至 5,000 金币。',
      pt: 'Defina o preço de 10 em 10 moedas, entre 10 e 5.000 moedas.',
      es: 'Define el precio de 10 en 10 monedas, entre 10 y 5,000 monedas.',
    },
  ),
  SERIES_PASS_DISABLED: everyLocale(
    'Series passes are not offered. Publish episodes one by one.',
    '작품 전체 이용권은 판매하지 않아요. 에피소드를 하나씩 공개해 주세요.',
    'シリーズパスは提供していません。エピソードを1話ずつ公開してください。',
    {
      'zh-Hant': '目前不提供全集套票。請逐集發布。',
      'zh-Hans': '目前不提供全集套票。请逐集发布。',
      pt: 'Não oferecemos passes de série. Publique os episódios um a um.',
      es: 'No ofrecemos pases de serie. Publica los episodios uno por uno.',
    },
  ),
  COIN_PACK_NOT_CANONICAL: everyLocale(
    'Only the standard coin packs can be sold.',
    '정해진 코인 상품만 판매할 수 있어요.',
    '販売できるのは、標準のコインパックだけです。',
    {
      'zh-Hant': '只能販售標準金幣包。',
      'zh-Hans': '只能出售标准金币包。',
      pt: 'Só é possível vender os pacotes de moedas padrão.',
      es: 'Solo se pueden vender los paquetes de monedas estándar.',
    },
  ),
  RENTAL_SETTINGS_INVALID: everyLocale(
    'Check the rental settings and save again.',
    '대여 설정을 확인한 뒤 다시 저장해 주세요.',
    'レンタル設定を確認してから、もう一度保存してください。',
    {
      'zh-Hant': '請檢查租借設定後再儲存。',
      'zh-Hans': '请检查租借设置后再保存。',
      pt: 'Confira as configurações de aluguel e salve de novo.',
      es: 'Revisa la configuración de alquiler y guarda de nuevo.',
    },
  ),
  RENTAL_WINDOW_FIXED: everyLocale(
    'Rental windows are fixed by VORDA.',
    '대여 기간은 VORDA에서 정해요.',
    'レンタル期間はVORDAが定めています。',
    {
      'zh-Hant': '租借期限由 VORDA 統一設定。',
      'zh-Hans': '租借期限由 VORDA 统一设定。',
      pt: 'O período de aluguel é definido pelo VORDA.',
      es: 'VORDA define el período de alquiler.',
    },
  ),
  OFFER_ALL_FREE: everyLocale(
    'Choose a paid episode before creating a product.',
    '유료 에피소드를 고른 뒤 상품을 만들어 주세요.',
    '有料エピソードを選んでから、商品を作成してください。',
    {
      'zh-Hant': '請先選擇付費集數，再建立商品。',
      'zh-Hans': '请先选择付费集数，再创建商品。',
      pt: 'Escolha um episódio pago antes de criar um produto.',
      es: 'Elige un episodio de pago antes de crear un producto.',
    },
  ),
})
