import { everyLocale } from '../inline'

/** Errors about subtitles and uploads. */
export const MEDIA_ERROR_TEXTS = Object.freeze({
  SUBTITLE_LANGUAGE_INVALID: everyLocale(
    'Enter a valid subtitle language code, such as en or ko.',
    'en, ko처럼 올바른 자막 언어 코드를 입력해 주세요.',
    'enやkoなど、正しい字幕の言語コードを入力してください。',
    {
      'zh-Hant': '請輸入正確的字幕語言代碼，例如 en 或 ko。',
      'zh-Hans': '请输入正确的字幕语言代码，例如 en 或 ko。',
      pt: 'Digite um código de idioma válido para a legenda, como en ou ko.',
      es: 'Ingresa un código de idioma válido para los subtítulos, como en o ko.',
    },
  ),
  SUBTITLE_AUTO_OFF: everyLocale(
    'Auto translation is off for this channel. Turn it on in the channel settings first.',
    '이 채널은 자동 번역이 꺼져 있어요. 먼저 채널 설정에서 켜 주세요.',
    'このチャンネルでは自動翻訳がオフです。先にチャンネル設定でオンにしてください。',
    {
      'zh-Hant': '這個頻道的自動翻譯已關閉。請先在頻道設定中開啟。',
      'zh-Hans': '此频道的自动翻译已关闭。请先在频道设置中开启。',
      pt: 'A tradução automática está desativada neste canal. Ative primeiro nas configurações do canal.',
      es: 'La traducción automática está desactivada en este canal. Actívala primero en la configuración del canal.',
    },
  ),
  SUBTITLE_AUTO_SOURCE: everyLocale(
    'Subtitles in the original language can’t be auto-translated. Upload them yourself.',
    '원래 언어 자막은 자동으로 번역되지 않아요. 자막을 직접 올려 주세요.',
    'オリジナルの言語の字幕は自動翻訳できません。字幕をアップロードしてください。',
    {
      'zh-Hant': '原始語言的字幕無法自動翻譯。請自行上傳。',
      'zh-Hans': '原始语言的字幕无法自动翻译。请自行上传。',
      pt: 'As legendas no idioma original não podem ser traduzidas automaticamente. Envie manualmente.',
      es: 'Los subtítulos en el idioma original no se pueden traducir automáticamente. Súbelos manualmente.',
    },
  ),
  AUTO_TRANSLATE_SWITCH_UNAVAILABLE: everyLocale(
    'Auto translation can’t be turned on or off here right now. Refresh and try again.',
    '지금은 여기서 자동 번역을 켜거나 끌 수 없어요. 새로고침한 뒤 다시 시도해 주세요.',
    '現在、ここでは自動翻訳のオン・オフを切り替えられません。再読み込みして、もう一度お試しください。',
    {
      'zh-Hant': '目前無法在這裡開啟或關閉自動翻譯。請重新整理後再試一次。',
      'zh-Hans': '目前无法在此开启或关闭自动翻译。请刷新后重试。',
      pt: 'Não é possível ativar nem desativar a tradução automática aqui agora. Atualize e tente novamente.',
      es: 'En este momento no se puede activar ni desactivar la traducción automática aquí. Actualiza e inténtalo de nuevo.',
    },
  ),
  SUBTITLE_NOT_FOUND: everyLocale(
    'These subtitles are no longer available.',
    '더 이상 사용할 수 없는 자막이에요.',
    'この字幕は利用できなくなりました。',
    {
      'zh-Hant': '這份字幕已無法使用。',
      'zh-Hans': '此字幕已不可用。',
      pt: 'Estas legendas não estão mais disponíveis.',
      es: 'Estos subtítulos ya no están disponibles.',
    },
  ),
  SUBTITLE_SPECIAL_ONLY: everyLocale(
    'Only specials take subtitles. Save this video as a special first.',
    '자막은 스페셜에만 넣을 수 있어요. 먼저 이 영상을 스페셜로 저장해 주세요.',
    '字幕を付けられるのはスペシャルだけです。先にこの動画をスペシャルとして保存してください。',
    {
      'zh-Hant': '只有特輯可以加上字幕。請先將這部影片儲存為特輯。',
      'zh-Hans': '只有特辑可以添加字幕。请先将此视频保存为特辑。',
      pt: 'Só os especiais têm legendas. Salve este vídeo como especial primeiro.',
      es: 'Solo los especiales llevan subtítulos. Guarda primero este video como especial.',
    },
  ),
  SUBTITLE_VIDEO_CHANGED: everyLocale(
    'The episode video changed. Upload subtitles for the current video before publishing.',
    '에피소드 영상이 바뀌었어요. 지금 영상에 맞는 자막을 올린 뒤 공개해 주세요.',
    'エピソードの動画が変わりました。現在の動画に合う字幕をアップロードしてから公開してください。',
    {
      'zh-Hant': '這一集的影片已更換。請先上傳目前影片的字幕，再發布。',
      'zh-Hans': '这一集的视频已更换。请先上传当前视频的字幕，再发布。',
      pt: 'O vídeo do episódio mudou. Envie as legendas do vídeo atual antes de publicar.',
      es: 'El video del episodio cambió. Sube los subtítulos del video actual antes de publicar.',
    },
  ),
  SUBTITLE_ENCODING_INVALID: everyLocale(
    'Save the subtitle file as UTF-8 and upload it again.',
    '자막 파일을 UTF-8로 저장한 뒤 다시 올려 주세요.',
    '字幕ファイルをUTF-8で保存して、もう一度アップロードしてください。',
    {
      'zh-Hant': '請將字幕檔案存成 UTF-8 格式後重新上傳。',
      'zh-Hans': '请将字幕文件保存为 UTF-8 格式后重新上传。',
      pt: 'Salve o arquivo de legendas em UTF-8 e envie de novo.',
      es: 'Guarda el archivo de subtítulos en UTF-8 y súbelo de nuevo.',
    },
  ),
  SUBTITLE_CUE_MALFORMED: everyLocale(
    'The subtitle format could not be read. Check timestamps (for example 00:00:12,500 in SRT), make each end later than its start, and check the subtitle text. Correct the file or your edits and try again. Existing subtitles are unchanged.',
    '자막 형식을 읽지 못했어요. 시간 표기(SRT 예: 00:00:12,500)가 맞는지, 끝 시간이 시작 시간보다 늦은지, 자막 내용이 있는지 확인해 주세요. 파일이나 수정한 내용을 고친 뒤 다시 시도해 주세요. 기존 자막은 그대로예요.',
    '字幕の形式を読み取れませんでした。時刻の書き方（SRTの例：00:00:12,500）、終了時刻が開始時刻より後になっているか、字幕の本文をご確認ください。ファイルや編集内容を直して、もう一度お試しください。これまでの字幕は変わっていません。',
    {
      'zh-Hant':
        '無法讀取字幕格式。請檢查時間碼（SRT 範例：00:00:12,500）、確認結束時間晚於開始時間，並檢查字幕文字。修正檔案或編輯內容後再試一次。現有字幕不受影響。',
      'zh-Hans':
        '无法读取字幕格式。请检查时间码（SRT 示例：00:00:12,500）、确认结束时间晚于开始时间，并检查字幕文字。修正文件或编辑内容后重试。现有字幕不受影响。',
      pt: 'Não foi possível ler o formato das legendas. Confira o texto e os tempos (por exemplo, 00:00:12,500 em SRT). Cada fim deve vir depois do início. Corrija o arquivo ou suas edições e tente novamente. As legendas atuais não mudaram.',
      es: 'No pudimos leer el formato de los subtítulos. Revisa el texto y los tiempos (por ejemplo, 00:00:12,500 en SRT). Cada final debe ser posterior a su inicio. Corrige el archivo o tus cambios e inténtalo de nuevo. Los subtítulos actuales no cambiaron.',
    },
  ),
  SUBTITLE_EMPTY: everyLocale(
    'No subtitle text remains to import. Empty SRT entries are skipped. Choose a file with subtitle text. Existing subtitles are unchanged.',
    '가져올 자막 내용이 없어요. 비어 있는 SRT 항목은 건너뛰어요. 내용이 있는 파일을 골라 주세요. 기존 자막은 그대로예요.',
    '取り込める字幕の本文がありません。SRTの空の項目はスキップされます。本文のあるファイルを選んでください。これまでの字幕は変わっていません。',
    {
      'zh-Hant': '沒有可匯入的字幕文字。空白的 SRT 項目會略過。請選擇含有字幕文字的檔案。現有字幕不受影響。',
      'zh-Hans':
        '没有可导入的字幕文字。空白的 SRT 条目会被跳过。请选择含有字幕文字的文件。现有字幕不受影响。',
      pt: 'Não há texto de legenda para importar. Entradas SRT vazias são ignoradas. Escolha um arquivo com texto. As legendas atuais não mudaram.',
      es: 'No hay texto de subtítulos para importar. Las entradas SRT vacías se omiten. Elige un archivo con texto. Los subtítulos actuales no cambiaron.',
    },
  ),
  SUBTITLE_VERSION_CONFLICT: everyLocale(
    'Someone saved newer subtitles. Reload them before saving yours.',
    '다른 사람이 더 새로운 자막을 저장했어요. 새로고침한 뒤 저장해 주세요.',
    'ほかの人が新しい字幕を保存しました。再読み込みしてから保存してください。',
    {
      'zh-Hant': '有人儲存了較新的字幕。請重新載入後再儲存。',
      'zh-Hans': '有人保存了较新的字幕。请重新加载后再保存。',
      pt: 'Alguém salvou legendas mais recentes. Recarregue antes de salvar as suas.',
      es: 'Alguien guardó subtítulos más recientes. Vuelve a cargarlos antes de guardar los tuyos.',
    },
  ),
  SUBTITLE_VERSION_INVALID: everyLocale(
    'This version of the subtitles can’t be used. Reload them and try again.',
    '이 자막 버전은 사용할 수 없어요. 새로고침한 뒤 다시 시도해 주세요.',
    'このバージョンの字幕は使えません。再読み込みして、もう一度お試しください。',
    {
      'zh-Hant': '這個版本的字幕無法使用。請重新載入後再試一次。',
      'zh-Hans': '此版本的字幕不可用。请重新加载后重试。',
      pt: 'Esta versão das legendas não pode ser usada. Recarregue e tente novamente.',
      es: 'Esta versión de los subtítulos no se puede usar. Vuelve a cargarlos e inténtalo de nuevo.',
    },
  ),
  SUBTITLE_QUERY_INVALID: everyLocale(
    'The subtitles couldn’t be loaded. Reload the page and try again.',
    '자막을 불러오지 못했어요. 새로고침한 뒤 다시 시도해 주세요.',
    '字幕を読み込めませんでした。ページを再読み込みして、もう一度お試しください。',
    {
      'zh-Hant': '無法載入字幕。請重新整理頁面後再試一次。',
      'zh-Hans': '无法加载字幕。请刷新页面后重试。',
      pt: 'Não foi possível carregar as legendas. Recarregue a página e tente novamente.',
      es: 'No se pudieron cargar los subtítulos. Vuelve a cargar la página e inténtalo de nuevo.',
    },
  ),
  SUBTITLE_TOO_LARGE: everyLocale(
    'Subtitle files must be no larger than 2 MB. Reduce the file size and upload again.',
    '자막 파일은 2MB까지 올릴 수 있어요. 파일 크기를 줄여 다시 올려 주세요.',
    '字幕ファイルは2MBまでです。サイズを小さくして、もう一度アップロードしてください。',
    {
      'zh-Hant': '字幕檔案不得超過 2 MB。請縮小檔案後重新上傳。',
      'zh-Hans': '字幕文件不得超过 2 MB。请缩小文件后重新上传。',
      pt: 'O arquivo de legendas pode ter até 2 MB. Reduza o tamanho e envie de novo.',
      es: 'El archivo de subtítulos puede pesar hasta 2 MB. Reduce el tamaño y súbelo de nuevo.',
    },
  ),
  SUBTITLE_LANGUAGE_UNSUPPORTED: everyLocale(
    'Choose one of the seven supported subtitle languages.',
    '지원하는 자막 언어 일곱 가지 중에서 골라 주세요.',
    '対応している7つの字幕言語から選んでください。',
    {
      'zh-Hant': '請從支援的七種字幕語言中選擇。',
      'zh-Hans': '请从支持的七种字幕语言中选择。',
      pt: 'Escolha um dos sete idiomas de legenda disponíveis.',
      es: 'Elige uno de los siete idiomas de subtítulos disponibles.',
    },
  ),
  SUBTITLE_VIDEO_NOT_PUBLISHED: everyLocale(
    'Publish the episode video before publishing its subtitles.',
    '에피소드 영상을 먼저 공개한 뒤 자막을 공개해 주세요.',
    '字幕を公開する前に、エピソードの動画を公開してください。',
    {
      'zh-Hant': '請先發布這一集的影片，再發布字幕。',
      'zh-Hans': '请先发布这一集的视频，再发布字幕。',
      pt: 'Publique o vídeo do episódio antes de publicar as legendas.',
      es: 'Publica el video del episodio antes de publicar sus subtítulos.',
    },
  ),
  MEDIA_TOO_LARGE: everyLocale(
    'This file is bigger than VORDA accepts. Export a smaller file and upload it.',
    'VORDA에 올릴 수 있는 크기보다 큰 파일이에요. 더 작게 내보낸 뒤 올려 주세요.',
    'このファイルはVORDAで受け付けられるサイズを超えています。小さく書き出してからアップロードしてください。',
    {
      'zh-Hant': '檔案超過 VORDA 可接受的大小。請匯出較小的檔案後上傳。',
      'zh-Hans': '文件超过 VORDA 可接受的大小。请导出较小的文件后上传。',
      pt: 'Este arquivo é maior do que o VORDA aceita. Exporte um arquivo menor e envie.',
      es: 'Este archivo es más grande de lo que VORDA acepta. Exporta uno más pequeño y súbelo.',
    },
  ),
  MEDIA_TYPE_UNSUPPORTED: everyLocale(
    'Upload a video (MP4 or MOV with H.264) or a picture (JPEG or PNG). Export other formats as H.264 first.',
    '영상(H.264 MP4·MOV)이나 사진(JPEG·PNG)을 올려 주세요. 다른 형식은 먼저 H.264로 내보내 주세요.',
    '動画（H.264のMP4・MOV）か画像（JPEG・PNG）をアップロードしてください。ほかの形式は、先にH.264で書き出してください。',
    {
      'zh-Hant': '請上傳影片（H.264 編碼的 MP4 或 MOV）或圖片（JPEG 或 PNG）。其他格式請先匯出為 H.264。',
      'zh-Hans': '请上传视频（H.264 编码的 MP4 或 MOV）或图片（JPEG 或 PNG）。其他格式请先导出为 H.264。',
      pt: 'Envie um vídeo (MP4 ou MOV com H.264) ou uma imagem (JPEG ou PNG). Exporte outros formatos em H.264 primeiro.',
      es: 'Sube un video (MP4 o MOV con H.264) o una imagen (JPEG o PNG). Exporta primero los demás formatos en H.264.',
    },
  ),
  VIDEO_UPLOAD_SESSION_REQUIRED: everyLocale(
    'This page is out of date. Reload it and upload the video again.',
    '오래된 페이지예요. 새로고침한 뒤 영상을 다시 올려 주세요.',
    'このページは古くなっています。再読み込みして、もう一度動画をアップロードしてください。',
    {
      'zh-Hant': '這個頁面已過期。請重新整理後再次上傳影片。',
      'zh-Hans': '此页面已过期。请刷新后重新上传视频。',
      pt: 'Esta página está desatualizada. Recarregue e envie o vídeo de novo.',
      es: 'Esta página está desactualizada. Vuelve a cargarla y sube el video de nuevo.',
    },
  ),
  UPLOAD_BUSY: everyLocale(
    'Too many uploads are in progress. Wait for one to finish, then try again.',
    '업로드가 너무 많이 진행되고 있어요. 하나가 끝난 뒤 다시 시도해 주세요.',
    '同時にアップロードできる数を超えています。1つ終わってから、もう一度お試しください。',
    {
      'zh-Hant': '同時上傳的檔案太多。請等其中一個完成後再試。',
      'zh-Hans': '同时上传的文件太多。请等其中一个完成后再试。',
      pt: 'Há muitos envios em andamento. Espere um terminar e tente novamente.',
      es: 'Hay demasiadas cargas en curso. Espera a que termine una e inténtalo de nuevo.',
    },
  ),
  UPLOAD_PART_FAILED: everyLocale(
    'The connection dropped while sending the video. Check your internet and upload it again.',
    '영상을 보내는 중에 연결이 끊겼어요. 인터넷을 확인한 뒤 다시 올려 주세요.',
    '動画の送信中に接続が切れました。通信環境を確認して、もう一度アップロードしてください。',
    {
      'zh-Hant': '上傳影片時連線中斷。請檢查網路後重新上傳。',
      'zh-Hans': '上传视频时连接中断。请检查网络后重新上传。',
      pt: 'A conexão caiu durante o envio do vídeo. Confira sua internet e envie de novo.',
      es: 'La conexión se cortó mientras se enviaba el video. Revisa tu internet y súbelo de nuevo.',
    },
  ),
  UPLOAD_PART_REJECTED: everyLocale(
    'Storage refused part of the video. Upload it again; if it keeps failing, contact VORDA.',
    '영상 일부를 저장하지 못했어요. 다시 올려 보고, 계속 안 되면 VORDA에 문의해 주세요.',
    '動画の一部を保存できませんでした。もう一度アップロードし、解決しない場合はVORDAにお問い合わせください。',
    {
      'zh-Hant': '部分影片無法儲存。請重新上傳；如果持續失敗，請聯絡 VORDA。',
      'zh-Hans': '部分视频无法保存。请重新上传；如果一直失败，请联系 VORDA。',
      pt: 'Parte do vídeo não pôde ser armazenada. Envie de novo e, se continuar falhando, fale com o VORDA.',
      es: 'No se pudo guardar una parte del video. Súbelo de nuevo y, si sigue fallando, contacta a VORDA.',
    },
  ),
  UPLOAD_RECEIPT_MISSING: everyLocale(
    'The video was sent but storage did not confirm it. Upload it again; if it keeps failing, contact VORDA.',
    '영상을 보냈지만 저장됐는지 확인하지 못했어요. 다시 올려 보고, 계속 안 되면 VORDA에 문의해 주세요.',
    '動画は送信されましたが、保存を確認できませんでした。もう一度アップロードし、解決しない場合はVORDAにお問い合わせください。',
    {
      'zh-Hant': '影片已送出，但無法確認是否已儲存。請重新上傳；如果持續失敗，請聯絡 VORDA。',
      'zh-Hans': '视频已发送，但无法确认是否已保存。请重新上传；如果一直失败，请联系 VORDA。',
      pt: 'O vídeo foi enviado, mas o armazenamento não foi confirmado. Envie de novo e, se continuar falhando, fale com o VORDA.',
      es: 'El video se envió, pero no se confirmó que se guardara. Súbelo de nuevo y, si sigue fallando, contacta a VORDA.',
    },
  ),
  MUX_INGEST_UNCONFIRMED: everyLocale(
    'The video arrived and is still being handed to processing. Check the media list in a few minutes.',
    '영상을 받아 처리 단계로 넘기고 있어요. 몇 분 뒤 미디어 목록을 확인해 주세요.',
    '動画を受け取り、処理の準備をしています。数分後にメディア一覧をご確認ください。',
    {
      'zh-Hant': '影片已送達，正準備處理。請於幾分鐘後查看媒體清單。',
      'zh-Hans': '视频已送达，正准备处理。请几分钟后查看媒体列表。',
      pt: 'O vídeo chegou e está sendo encaminhado para processamento. Confira a lista de mídia em alguns minutos.',
      es: 'El video llegó y está pasando a procesamiento. Revisa la lista de archivos en unos minutos.',
    },
  ),
  UPLOAD_CANCELED: everyLocale(
    'Upload canceled.',
    '업로드를 취소했어요.',
    'アップロードをキャンセルしました。',
    { 'zh-Hant': '已取消上傳。', 'zh-Hans': '已取消上传。', pt: 'Envio cancelado.', es: 'Carga cancelada.' },
  ),
  UPLOAD_EXPIRED: everyLocale(
    'The upload took too long and stopped. Upload the file again.',
    '시간이 너무 오래 걸려 업로드가 중단됐어요. 파일을 다시 올려 주세요.',
    '時間がかかりすぎたため、アップロードが停止しました。もう一度アップロードしてください。',
    {
      'zh-Hant': '上傳時間過長，已停止。請重新上傳檔案。',
      'zh-Hans': '上传时间过长，已停止。请重新上传文件。',
      pt: 'O envio demorou demais e parou. Envie o arquivo de novo.',
      es: 'La carga tardó demasiado y se detuvo. Sube el archivo de nuevo.',
    },
  ),
  UPLOAD_CHANNEL_DAILY_LIMIT: everyLocale(
    'This channel has uploaded as much as it can in 24 hours. Try again later, or ask VORDA to raise the limit.',
    '이 채널이 24시간 동안 올릴 수 있는 양을 다 썼어요. 나중에 다시 시도하거나 VORDA에 한도를 늘려 달라고 요청해 주세요.',
    'このチャンネルは24時間のアップロード上限に達しました。後でもう一度試すか、上限の引き上げをVORDAにご依頼ください。',
    {
      'zh-Hant': '這個頻道已達 24 小時上傳上限。請稍後再試，或請 VORDA 提高上限。',
      'zh-Hans': '此频道已达 24 小时上传上限。请稍后再试，或请 VORDA 提高上限。',
      pt: 'Este canal atingiu o limite de envios em 24 horas. Tente mais tarde ou peça ao VORDA para aumentar o limite.',
      es: 'Este canal alcanzó su límite de cargas en 24 horas. Inténtalo más tarde o pide a VORDA que aumente el límite.',
    },
  ),
  UPLOAD_CHANNEL_CONCURRENT_LIMIT: everyLocale(
    'This channel already has the most uploads it can send at once. Wait for one to finish, then upload again.',
    '이 채널이 한꺼번에 올릴 수 있는 수를 다 썼어요. 하나가 끝난 뒤 다시 올려 주세요.',
    'このチャンネルで同時にアップロードできる上限に達しています。1つ終わってから、もう一度アップロードしてください。',
    {
      'zh-Hant': '這個頻道已達同時上傳的上限。請等其中一個完成後再上傳。',
      'zh-Hans': '此频道已达同时上传的上限。请等其中一个完成后再上传。',
      pt: 'Este canal já está no limite de envios ao mesmo tempo. Espere um terminar e envie de novo.',
      es: 'Este canal ya tiene el máximo de cargas al mismo tiempo. Espera a que termine una y vuelve a subir.',
    },
  ),
  MEDIA_DURATION_TOO_LONG: everyLocale(
    'This video is longer than 60 minutes. Split it into episodes of 60 minutes or less.',
    '60분이 넘는 영상이에요. 60분 이하의 에피소드로 나눠 주세요.',
    'この動画は60分を超えています。60分以内のエピソードに分けてください。',
    {
      'zh-Hant': '這部影片超過 60 分鐘。請分成 60 分鐘以內的集數。',
      'zh-Hans': '此视频超过 60 分钟。请分成 60 分钟以内的集数。',
      pt: 'Este vídeo tem mais de 60 minutos. Divida em episódios de até 60 minutos.',
      es: 'Este video dura más de 60 minutos. Divídelo en episodios de 60 minutos o menos.',
    },
  ),
  MEDIA_RESOLUTION_TOO_HIGH: everyLocale(
    "This video's picture is larger than 4K. Export it at 4K or lower and upload it again.",
    '4K보다 큰 영상이에요. 4K 이하로 내보낸 뒤 다시 올려 주세요.',
    'この動画の解像度は4Kを超えています。4K以下で書き出して、もう一度アップロードしてください。',
    {
      'zh-Hant': '這部影片的解析度超過 4K。請以 4K 或更低的解析度匯出後重新上傳。',
      'zh-Hans': '此视频的分辨率超过 4K。请以 4K 或更低的分辨率导出后重新上传。',
      pt: 'A imagem deste vídeo é maior que 4K. Exporte em 4K ou menos e envie de novo.',
      es: 'La imagen de este video supera 4K. Expórtalo en 4K o menos y súbelo de nuevo.',
    },
  ),
  MEDIA_FRAME_RATE_TOO_HIGH: everyLocale(
    'This video moves faster than 60 frames per second. Export it at 60 or fewer and upload it again.',
    '초당 60프레임이 넘는 영상이에요. 60프레임 이하로 내보낸 뒤 다시 올려 주세요.',
    'この動画は毎秒60フレームを超えています。60フレーム以下で書き出して、もう一度アップロードしてください。',
    {
      'zh-Hant': '這部影片超過每秒 60 影格。請以 60 影格以下匯出後重新上傳。',
      'zh-Hans': '此视频超过每秒 60 帧。请以 60 帧以下导出后重新上传。',
      pt: 'Este vídeo passa de 60 quadros por segundo. Exporte em 60 ou menos e envie de novo.',
      es: 'Este video supera los 60 cuadros por segundo. Expórtalo a 60 o menos y súbelo de nuevo.',
    },
  ),
  MEDIA_HDR_UNSUPPORTED: everyLocale(
    'This video was recorded in HDR. Export it with HDR turned off and upload it again.',
    'HDR로 촬영한 영상이에요. HDR을 끄고 내보낸 뒤 다시 올려 주세요.',
    'この動画はHDRで撮影されています。HDRをオフにして書き出し、もう一度アップロードしてください。',
    {
      'zh-Hant': '這部影片以 HDR 錄製。請關閉 HDR 後匯出，再重新上傳。',
      'zh-Hans': '此视频以 HDR 录制。请关闭 HDR 后导出，再重新上传。',
      pt: 'Este vídeo foi gravado em HDR. Exporte com o HDR desativado e envie de novo.',
      es: 'Este video se grabó en HDR. Expórtalo con HDR desactivado y súbelo de nuevo.',
    },
  ),
  MUX_PROCESSING_FAILED: everyLocale(
    'The video could not be processed for playback. Export it again as H.264 MP4 and upload it.',
    '영상을 재생용으로 처리하지 못했어요. H.264 MP4로 다시 내보낸 뒤 올려 주세요.',
    '動画を再生用に処理できませんでした。H.264のMP4で書き出し直して、アップロードしてください。',
    {
      'zh-Hant': '無法將影片處理為可播放的格式。請重新匯出為 H.264 MP4 後上傳。',
      'zh-Hans': '无法将视频处理为可播放的格式。请重新导出为 H.264 MP4 后上传。',
      pt: 'Não foi possível processar o vídeo para reprodução. Exporte de novo em MP4 H.264 e envie.',
      es: 'No se pudo procesar el video para su reproducción. Expórtalo de nuevo como MP4 H.264 y súbelo.',
    },
  ),
  UPLOADS_UNAVAILABLE: everyLocale(
    'Uploads are unavailable right now. Try again later.',
    '지금은 업로드할 수 없어요. 잠시 후 다시 시도해 주세요.',
    '現在、アップロードを利用できません。しばらくしてからもう一度お試しください。',
    {
      'zh-Hant': '目前無法上傳。請稍後再試。',
      'zh-Hans': '目前无法上传。请稍后再试。',
      pt: 'Os envios estão indisponíveis no momento. Tente novamente mais tarde.',
      es: 'Las cargas no están disponibles en este momento. Inténtalo de nuevo más tarde.',
    },
  ),
})
