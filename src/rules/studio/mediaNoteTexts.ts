import type { Phrase } from '../phrase'

export const MEDIA_NOTES = {
  unusualShape: {
    en: 'This landscape video has a different shape from a usual wide screen, so its edges may be cut off.',
    ko: '일반 와이드 화면과 비율이 다른 가로 영상이라 가장자리가 잘릴 수 있어요.',
    ja: '一般的なワイド画面とは比率の異なる横長の動画なので、端が切れることがあります。',
    'zh-Hant': '這部橫向影片的比例與一般寬螢幕不同，邊緣可能會被裁掉。',
    'zh-Hans': '这个横向视频的比例与常见宽屏不同，边缘可能会被裁掉。',
    pt: 'Este vídeo horizontal tem um formato diferente da tela larga comum, então as bordas podem ser cortadas.',
    es: 'Este video horizontal tiene un formato distinto al de una pantalla ancha común, así que los bordes pueden quedar cortados.',
  },
  limits: {
    en: 'Videos up to {video}, pictures up to {picture} per file',
    ko: '파일당 영상 {video}, 사진 {picture}까지',
    ja: '1ファイルにつき動画は{video}、画像は{picture}まで',
    'zh-Hant': '每個檔案：影片最大 {video}，圖片最大 {picture}',
    'zh-Hans': '每个文件：视频最大 {video}，图片最大 {picture}',
    pt: 'Vídeos de até {video} e imagens de até {picture} por arquivo',
    es: 'Videos de hasta {video} e imágenes de hasta {picture} por archivo',
  },
  videoTooLarge: {
    en: '{name}: videos can be up to {limit}, and this file is {size}.',
    ko: '{name}: 영상은 {limit}까지 올릴 수 있어요. 이 파일은 {size}예요.',
    ja: '{name}：動画は{limit}までです。このファイルは{size}あります。',
    'zh-Hant': '{name}：影片最大 {limit}，這個檔案有 {size}。',
    'zh-Hans': '{name}：视频最大 {limit}，这个文件有 {size}。',
    pt: '{name}: vídeos podem ter até {limit}, e este arquivo tem {size}.',
    es: '{name}: los videos pueden pesar hasta {limit} y este archivo pesa {size}.',
  },
  pictureTooLarge: {
    en: '{name}: pictures can be up to {limit}, and this file is {size}.',
    ko: '{name}: 사진은 {limit}까지 올릴 수 있어요. 이 파일은 {size}예요.',
    ja: '{name}：画像は{limit}までです。このファイルは{size}あります。',
    'zh-Hant': '{name}：圖片最大 {limit}，這個檔案有 {size}。',
    'zh-Hans': '{name}：图片最大 {limit}，这个文件有 {size}。',
    pt: '{name}: imagens podem ter até {limit}, e este arquivo tem {size}.',
    es: '{name}: las imágenes pueden pesar hasta {limit} y este archivo pesa {size}.',
  },
  failedWithCode: {
    en: 'This file could not be processed (reference {code}). Upload a corrected file, or contact VORDA support with the reference.',
    ko: '파일을 처리하지 못했어요(참조 {code}). 고친 파일을 올리거나, 참조 번호와 함께 VORDA 고객 지원에 문의해 주세요.',
    ja: 'このファイルは処理できませんでした（参照番号：{code}）。修正したファイルをアップロードするか、参照番号を添えてVORDAサポートにお問い合わせください。',
    'zh-Hant': '無法處理這個檔案（參考碼 {code}）。請上傳修正後的檔案，或附上參考碼聯絡 VORDA 客服。',
    'zh-Hans': '无法处理这个文件（参考码 {code}）。请上传修正后的文件，或附上参考码联系 VORDA 客服。',
    pt: 'Não foi possível processar este arquivo (referência {code}). Envie um arquivo corrigido ou fale com o suporte do VORDA informando a referência.',
    es: 'No se pudo procesar este archivo (referencia {code}). Sube un archivo corregido o contacta al soporte de VORDA con la referencia.',
  },
  failed: {
    en: 'This file could not be processed. Upload a corrected file, or contact VORDA support.',
    ko: '파일을 처리하지 못했어요. 고친 파일을 올리거나 VORDA 고객 지원에 문의해 주세요.',
    ja: 'このファイルは処理できませんでした。修正したファイルをアップロードするか、VORDAサポートにお問い合わせください。',
    'zh-Hant': '無法處理這個檔案。請上傳修正後的檔案，或聯絡 VORDA 客服。',
    'zh-Hans': '无法处理这个文件。请上传修正后的文件，或联系 VORDA 客服。',
    pt: 'Não foi possível processar este arquivo. Envie um arquivo corrigido ou fale com o suporte do VORDA.',
    es: 'No se pudo procesar este archivo. Sube un archivo corregido o contacta al soporte de VORDA.',
  },
} satisfies Record<string, Phrase>

export const LARGER_THAN_4K_NOTE: Phrase = {
  en: "This video's picture is larger than 4K. Export it at 4K or lower and upload it again.",
  ko: '4K보다 큰 영상이에요. 4K 이하로 내보낸 뒤 다시 올려 주세요.',
  ja: '動画の解像度が4Kを超えています。4K以下で書き出して、もう一度アップロードしてください。',
  'zh-Hant': '這部影片的畫面超過 4K。請以 4K 或更低的解析度匯出後重新上傳。',
  'zh-Hans': '这个视频的画面超过 4K。请以 4K 或更低的分辨率导出后重新上传。',
  pt: 'A imagem deste vídeo é maior que 4K. Exporte em 4K ou menos e envie de novo.',
  es: 'La imagen de este video supera 4K. Expórtalo en 4K o menos y súbelo de nuevo.',
}

type FailureTexts = Readonly<{ video: Phrase; picture: Phrase }>

const forBoth = (text: Phrase): FailureTexts => ({ video: text, picture: text })

const CHANGED = forBoth({
  en: 'The file changed while it was uploading. Upload it again.',
  ko: '업로드하는 동안 파일이 바뀌었어요. 다시 올려 주세요.',
  ja: 'アップロード中にファイルが変わりました。もう一度アップロードしてください。',
  'zh-Hant': '檔案在上傳時有變動。請重新上傳。',
  'zh-Hans': '文件在上传时发生了变化。请重新上传。',
  pt: 'O arquivo mudou durante o envio. Envie de novo.',
  es: 'El archivo cambió mientras se subía. Súbelo de nuevo.',
})

const DAMAGED: FailureTexts = {
  video: {
    en: 'This file is damaged or is not a video file. Export it again from the original and upload the new file.',
    ko: '손상됐거나 영상이 아닌 파일이에요. 원본에서 다시 내보낸 새 파일을 올려 주세요.',
    ja: 'ファイルが壊れているか、動画ファイルではありません。元の素材から書き出し直し、新しいファイルをアップロードしてください。',
    'zh-Hant': '檔案已損毀，或不是影片檔。請從原始檔重新匯出，再上傳新檔案。',
    'zh-Hans': '文件已损坏，或不是视频文件。请从原始文件重新导出，再上传新文件。',
    pt: 'Este arquivo está danificado ou não é um vídeo. Exporte de novo a partir do original e envie o novo arquivo.',
    es: 'Este archivo está dañado o no es un video. Expórtalo de nuevo desde el original y sube el archivo nuevo.',
  },
  picture: {
    en: 'This file is damaged or is not a picture. Save it again as JPEG or PNG and upload the new file.',
    ko: '손상됐거나 사진이 아닌 파일이에요. JPEG나 PNG로 다시 저장한 새 파일을 올려 주세요.',
    ja: 'ファイルが壊れているか、画像ではありません。JPEGかPNGで保存し直し、新しいファイルをアップロードしてください。',
    'zh-Hant': '檔案已損毀，或不是圖片。請另存為 JPEG 或 PNG，再上傳新檔案。',
    'zh-Hans': '文件已损坏，或不是图片。请另存为 JPEG 或 PNG，再上传新文件。',
    pt: 'Este arquivo está danificado ou não é uma imagem. Salve de novo em JPEG ou PNG e envie o novo arquivo.',
    es: 'Este archivo está dañado o no es una imagen. Guárdalo de nuevo como JPEG o PNG y sube el archivo nuevo.',
  },
}

/** Texts by the error code that the service reports for an unusable file. */
export const MEDIA_FAILURE_TEXTS: ReadonlyMap<string, FailureTexts> = new Map([
  [
    'MEDIA_TOO_LARGE',
    {
      video: {
        en: 'This file is bigger than {limit}, the limit for videos. Export a smaller file and upload it.',
        ko: '영상은 {limit}까지 올릴 수 있는데, 이 파일은 더 커요. 더 작게 내보낸 뒤 올려 주세요.',
        ja: 'このファイルは動画の上限{limit}を超えています。小さく書き出してからアップロードしてください。',
        'zh-Hant': '這個檔案超過影片的上限 {limit}。請匯出較小的檔案後上傳。',
        'zh-Hans': '这个文件超过视频的上限 {limit}。请导出较小的文件后上传。',
        pt: 'Este arquivo passa de {limit}, o limite para vídeos. Exporte um arquivo menor e envie.',
        es: 'Este archivo supera {limit}, el límite para videos. Exporta uno más pequeño y súbelo.',
      },
      picture: {
        en: 'This file is bigger than {limit}, the limit for pictures. Export a smaller file and upload it.',
        ko: '사진은 {limit}까지 올릴 수 있는데, 이 파일은 더 커요. 더 작게 내보낸 뒤 올려 주세요.',
        ja: 'このファイルは画像の上限{limit}を超えています。小さく書き出してからアップロードしてください。',
        'zh-Hant': '這個檔案超過圖片的上限 {limit}。請匯出較小的檔案後上傳。',
        'zh-Hans': '这个文件超过图片的上限 {limit}。请导出较小的文件后上传。',
        pt: 'Este arquivo passa de {limit}, o limite para imagens. Exporte um arquivo menor e envie.',
        es: 'Este archivo supera {limit}, el límite para imágenes. Exporta uno más pequeño y súbelo.',
      },
    },
  ],
  [
    'MEDIA_CODEC_UNSUPPORTED',
    forBoth({
      en: 'This video could not be prepared for compatible playback. Try exporting H.264 video and AAC audio in an MP4 or MOV file.',
      ko: '영상을 재생할 수 있게 변환하지 못했어요. H.264 영상과 AAC 음성의 MP4나 MOV 파일로 내보내 주세요.',
      ja: 'この動画は再生用に変換できませんでした。映像はH.264、音声はAACで、MP4かMOVに書き出してください。',
      'zh-Hant': '無法將這部影片轉換成可播放的格式。請改以 H.264 視訊和 AAC 音訊匯出 MP4 或 MOV 檔。',
      'zh-Hans': '无法将这个视频转换为可播放的格式。请改用 H.264 视频和 AAC 音频导出 MP4 或 MOV 文件。',
      pt: 'Não foi possível preparar este vídeo para reprodução. Exporte com vídeo H.264 e áudio AAC em um arquivo MP4 ou MOV.',
      es: 'No se pudo preparar este video para reproducirlo. Expórtalo con video H.264 y audio AAC en un archivo MP4 o MOV.',
    }),
  ],
  [
    'MUX_PROCESSING_FAILED',
    forBoth({
      en: 'The video could not be processed for playback. Export it again as H.264 (MP4 or MOV) and upload it.',
      ko: '영상을 재생할 수 있게 처리하지 못했어요. H.264(MP4·MOV)로 다시 내보낸 뒤 올려 주세요.',
      ja: '動画を再生用に処理できませんでした。H.264（MP4・MOV）で書き出し直してアップロードしてください。',
      'zh-Hant': '無法處理這部影片以供播放。請重新匯出為 H.264（MP4 或 MOV）後上傳。',
      'zh-Hans': '无法处理这个视频以供播放。请重新导出为 H.264（MP4 或 MOV）后上传。',
      pt: 'Não foi possível processar o vídeo para reprodução. Exporte de novo em H.264 (MP4 ou MOV) e envie.',
      es: 'No se pudo procesar el video para reproducirlo. Expórtalo de nuevo en H.264 (MP4 o MOV) y súbelo.',
    }),
  ],
  [
    'MEDIA_VIDEO_STREAM_REQUIRED',
    forBoth({
      en: 'This file has no picture, or several videos layered together. Export it again as a single video.',
      ko: '화면이 없거나 여러 영상이 겹쳐 있는 파일이에요. 영상 하나로 다시 내보내 주세요.',
      ja: 'このファイルには映像がないか、複数の映像が重なっています。1本の動画として書き出し直してください。',
      'zh-Hant': '這個檔案沒有畫面，或疊了多部影片。請重新匯出成單一影片。',
      'zh-Hans': '这个文件没有画面，或叠加了多个视频。请重新导出为单个视频。',
      pt: 'Este arquivo não tem imagem ou tem vários vídeos sobrepostos. Exporte de novo como um único vídeo.',
      es: 'Este archivo no tiene imagen o tiene varios videos superpuestos. Expórtalo de nuevo como un solo video.',
    }),
  ],
  [
    'MEDIA_DURATION_TOO_LONG',
    forBoth({
      en: 'This video is longer than {minutes} minutes. Split it into episodes of {minutes} minutes or less.',
      ko: '{minutes}분보다 긴 영상이에요. {minutes}분 이하의 에피소드로 나눠 주세요.',
      ja: 'この動画は{minutes}分を超えています。{minutes}分以下のエピソードに分けてください。',
      'zh-Hant': '這部影片超過 {minutes} 分鐘。請分成每集 {minutes} 分鐘以內。',
      'zh-Hans': '这个视频超过 {minutes} 分钟。请分成每集 {minutes} 分钟以内。',
      pt: 'Este vídeo passa de {minutes} minutos. Divida em episódios de até {minutes} minutos.',
      es: 'Este video dura más de {minutes} minutos. Divídelo en episodios de {minutes} minutos o menos.',
    }),
  ],
  ['MEDIA_RESOLUTION_TOO_HIGH', forBoth(LARGER_THAN_4K_NOTE)],
  [
    'MEDIA_FRAME_RATE_TOO_HIGH',
    forBoth({
      en: 'This video moves faster than {maxFps} frames per second, as slow-motion or high-speed recordings do. Export it at {maxFps} or fewer and upload it again.',
      ko: '슬로 모션이나 고속 촬영 영상처럼 초당 {maxFps}프레임이 넘는 영상이에요. {maxFps}프레임 이하로 내보낸 뒤 다시 올려 주세요.',
      ja: 'スローモーションや高速撮影の動画のように、毎秒{maxFps}フレームを超えています。{maxFps}フレーム以下で書き出して、もう一度アップロードしてください。',
      'zh-Hant':
        '這部影片超過每秒 {maxFps} 格，慢動作或高速攝影的影片常有這種情形。請以 {maxFps} 格以下匯出後重新上傳。',
      'zh-Hans':
        '这个视频超过每秒 {maxFps} 帧，慢动作或高速拍摄的视频常有这种情况。请以 {maxFps} 帧以下导出后重新上传。',
      pt: 'Este vídeo passa de {maxFps} quadros por segundo, como gravações em câmera lenta ou de alta velocidade. Exporte com {maxFps} ou menos e envie de novo.',
      es: 'Este video supera los {maxFps} cuadros por segundo, como las grabaciones en cámara lenta o de alta velocidad. Expórtalo con {maxFps} o menos y súbelo de nuevo.',
    }),
  ],
  [
    'MEDIA_HDR_UNSUPPORTED',
    forBoth({
      en: 'Compatible SDR colors could not be prepared. Export as SDR and upload again.',
      ko: '호환되는 SDR 색상으로 변환하지 못했어요. SDR로 내보낸 뒤 다시 올려 주세요.',
      ja: '互換性のあるSDRの色に変換できませんでした。SDRで書き出して、もう一度アップロードしてください。',
      'zh-Hant': '無法轉換成相容的 SDR 色彩。請匯出為 SDR 後重新上傳。',
      'zh-Hans': '无法转换为兼容的 SDR 色彩。请导出为 SDR 后重新上传。',
      pt: 'Não foi possível preparar cores SDR compatíveis. Exporte em SDR e envie de novo.',
      es: 'No se pudieron preparar colores SDR compatibles. Expórtalo en SDR y súbelo de nuevo.',
    }),
  ],
  [
    'MEDIA_SPEC_UNSUPPORTED',
    {
      video: {
        en: 'This video is outside what VORDA can show: up to {minutes} minutes, 4K and {maxFps} frames per second, with HDR off. Export it again within those and upload it.',
        ko: 'VORDA에서 보여 줄 수 있는 범위를 벗어난 영상이에요. {minutes}분, 4K, 초당 {maxFps}프레임 이하로, HDR을 끄고 다시 내보낸 뒤 올려 주세요.',
        ja: 'この動画はVORDAで表示できる範囲を超えています。{minutes}分・4K・毎秒{maxFps}フレーム以下、HDRオフで書き出し直してアップロードしてください。',
        'zh-Hant':
          '這部影片超出 VORDA 可播放的範圍。請以 {minutes} 分鐘、4K、每秒 {maxFps} 格以內並關閉 HDR 重新匯出後上傳。',
        'zh-Hans':
          '这个视频超出 VORDA 可播放的范围。请以 {minutes} 分钟、4K、每秒 {maxFps} 帧以内并关闭 HDR 重新导出后上传。',
        pt: 'Este vídeo está fora do que o VORDA consegue exibir: até {minutes} minutos, 4K e {maxFps} quadros por segundo, sem HDR. Exporte de novo dentro desses limites e envie.',
        es: 'Este video excede lo que VORDA puede mostrar: hasta {minutes} minutos, 4K y {maxFps} cuadros por segundo, sin HDR. Expórtalo de nuevo dentro de esos límites y súbelo.',
      },
      picture: {
        en: 'This picture is too large or moves. Save it as a smaller still JPEG or PNG and upload it.',
        ko: '너무 크거나 움직이는 사진이에요. 더 작은 정지 이미지(JPEG·PNG)로 저장한 뒤 올려 주세요.',
        ja: '画像が大きすぎるか、動く画像です。小さめの静止画（JPEG・PNG）として保存し、アップロードしてください。',
        'zh-Hant': '圖片太大，或是會動的圖片。請另存為較小的靜態 JPEG 或 PNG 後上傳。',
        'zh-Hans': '图片太大，或是动态图片。请另存为较小的静态 JPEG 或 PNG 后上传。',
        pt: 'Esta imagem é grande demais ou é animada. Salve como uma imagem estática menor em JPEG ou PNG e envie.',
        es: 'Esta imagen es demasiado grande o es animada. Guárdala como una imagen fija más pequeña en JPEG o PNG y súbela.',
      },
    },
  ],
  ['ASSET_SIZE_MISMATCH', CHANGED],
  ['ASSET_CHECKSUM_MISMATCH', CHANGED],
  ['ASSET_CHECKSUM_INVALID', CHANGED],
  ['MEDIA_EMPTY', DAMAGED],
  ['MEDIA_STRUCTURE_INVALID', DAMAGED],
  ['MEDIA_DECODE_FAILED', DAMAGED],
  ['MEDIA_MIME_UNSUPPORTED', DAMAGED],
  ['MEDIA_KIND_UNSUPPORTED', DAMAGED],
])
