import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isUnanswered } from '@/client/http/ClientError'
import { useVorda } from '@/client/useVorda'
import type { WorkAsset } from '@/contract/workAssets'
import { formatNumber } from '@/copy/format'
import { theme } from '@/design/theme'
import { picker, type PickedFile } from '@/platform/picker'
import { uploadRefusal } from '@/rules/creator/uploadRefusals'
import { Feedback } from './Feedback'
import { chooseFile, sendFile, type UploadPath } from './parts/sendFile'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioCopy } from './StudioCopy'
import { useLeaveGuard } from './useLeaveGuard'
import { useStudioText } from './useStudioText'

const MEGABYTE = 1_048_576

interface UploadProps {
  url: UploadPath
  /** Pictures and videos where it is missing. */
  kind?: WorkAsset['kind']
  /** Reads the caller's list again once a file has arrived. */
  refresh: () => Promise<void>
  /** Form fields that go ahead of the file. */
  extra?: Readonly<Record<string, string>>
  disabled?: boolean
  /** Without a card and a title, for a place inside another card. */
  bare?: boolean
}

/** Sends one file of up to 25 MB. */
export function Upload({ url, kind, refresh, extra, disabled = false, bare = false }: UploadProps) {
  const t = useStudioText()
  const { viewer, config, locale } = useVorda()
  const [file, setFile] = useState<PickedFile | null>(null)
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState<unknown>(null)
  const [message, setMessage] = useState<string | null>(null)
  const request = useRef<AbortController | null>(null)
  /** A second tap may come before the picker covers the page. */
  const choosing = useRef(false)
  useLeaveGuard(busy)
  useEffect(() => () => request.current?.abort(), [])

  const off = config?.uploadsEnabled === false
  const resting = busy || disabled || off

  async function pick() {
    const picked = await chooseFile(kind, locale)
    if (!picked) return
    if (file) picker.discard(file.uri)
    setFile(picked)
    setError(null)
    setMessage(null)
  }

  async function choose() {
    if (choosing.current) return
    choosing.current = true
    await pick().catch(setError)
    choosing.current = false
  }

  async function upload() {
    if (!file || request.current) return
    const current = new AbortController()
    request.current = current
    setBusy(true)
    setError(null)
    setMessage(null)
    const { signal } = current
    const failure = await sendFile({
      path: url,
      file,
      kind,
      extra,
      locale,
      signal,
      viewerId: viewer?.id ?? null,
    }).then(
      () => null,
      (reason: unknown) => ({ reason }),
    )
    if (failure) setError(signal.aborted ? uploadRefusal('canceled', locale) : failure.reason)
    else {
      picker.discard(file.uri)
      setFile(null)
      setMessage(received)
    }
    /** A file whose answer got lost may have arrived, and is then not worth sending again. */
    if (!failure || isUnanswered(failure.reason)) await refresh()
    request.current = null
    setBusy(false)
  }

  const received = t(
    'Upload received. Refresh until processing is READY before linking.',
    '업로드를 받았습니다. 연결하기 전에 처리 상태가 준비 완료가 될 때까지 새로고침하세요.',
    'アップロードを受け取りました。使う前に、処理が「準備完了」になるまで再読み込みしてください。',
    {
      'zh-Hant': '已收到上傳的檔案。連結前，請重新整理直到處理狀態為「已就緒」。',
      'zh-Hans': '已收到上传的文件。关联前，请刷新直到处理状态为“已就绪”。',
      pt: 'Envio recebido. Atualize até o processamento ficar “Pronto” antes de vincular.',
      es: 'Carga recibida. Actualiza hasta que el procesamiento esté “Listo” antes de vincularla.',
    },
  )

  const help = t(
    'Images and videos are validated by the server. Files must be READY before use. 25 MB per file.',
    '이미지와 영상은 서버에서 검사합니다. 준비 완료 상태가 된 파일만 쓸 수 있습니다. 파일당 25 MB까지입니다.',
    '画像と動画はサーバーで検証されます。「準備完了」になったファイルだけを使えます。1ファイル25 MBまでです。',
    {
      'zh-Hant': '圖片和影片會由伺服器檢查。狀態為「已就緒」的檔案才能使用。每個檔案上限為 25 MB。',
      'zh-Hans': '图片和视频由服务器检查。状态为“已就绪”的文件才能使用。每个文件上限为 25 MB。',
      pt: 'O servidor verifica imagens e vídeos. Só dá para usar arquivos com o status “Pronto”. Até 25 MB por arquivo.',
      es: 'El servidor comprueba las imágenes y los videos. Solo se pueden usar archivos con el estado “Listo”. Hasta 25 MB por archivo.',
    },
  )

  const unavailable = t(
    'Uploads are unavailable in this environment.',
    '이 환경에서는 업로드를 쓸 수 없습니다.',
    'この環境ではアップロードを利用できません。',
    {
      'zh-Hant': '此環境無法上傳檔案。',
      'zh-Hans': '此环境无法上传文件。',
      pt: 'Os envios não estão disponíveis neste ambiente.',
      es: 'Las cargas no están disponibles en este entorno.',
    },
  )

  function sizeText(size: number | null): string {
    const digits = { minimumFractionDigits: 1, maximumFractionDigits: 1 }
    if (size !== null) return `${formatNumber(size / MEGABYTE, locale, digits)} MB`
    return t('Size unavailable', '크기 알 수 없음', 'サイズ不明', {
      'zh-Hant': '大小不明',
      'zh-Hans': '大小未知',
      pt: 'Tamanho indisponível',
      es: 'Tamaño no disponible',
    })
  }

  const chooseLabel = file
    ? t('Choose another file', '다른 파일 선택', '別のファイルを選ぶ', {
        'zh-Hant': '選擇其他檔案',
        'zh-Hans': '选择其他文件',
        pt: 'Escolher outro arquivo',
        es: 'Elegir otro archivo',
      })
    : t('Choose file', '파일 선택', 'ファイルを選ぶ', {
        'zh-Hant': '選擇檔案',
        'zh-Hans': '选择文件',
        pt: 'Escolher arquivo',
        es: 'Elegir archivo',
      })

  const uploadLabel = error
    ? t('Retry upload', '업로드 다시 시도', 'もう一度アップロード', {
        'zh-Hant': '再試一次',
        'zh-Hans': '重试上传',
        pt: 'Tentar enviar novamente',
        es: 'Reintentar la carga',
      })
    : t('Upload file', '파일 올리기', 'ファイルをアップロード', {
        'zh-Hant': '上傳檔案',
        'zh-Hans': '上传文件',
        pt: 'Enviar arquivo',
        es: 'Subir archivo',
      })

  const content = (
    <>
      <StudioCopy muted>{help}</StudioCopy>
      {off && <StudioCopy>{unavailable}</StudioCopy>}
      {file && <StudioCopy>{`${file.name} · ${sizeText(file.size)}`}</StudioCopy>}
      <View style={styles.buttons}>
        <StudioButton compact testID="media-select-file" disabled={resting} onPress={() => void choose()}>
          {chooseLabel}
        </StudioButton>
        <StudioButton
          compact
          variant="primary"
          testID="media-upload"
          disabled={!file || resting}
          onPress={() => void upload()}
        >
          {uploadLabel}
        </StudioButton>
        {busy && (
          <StudioButton variant="quiet" onPress={() => request.current?.abort()}>
            {t('Cancel upload', '업로드 취소', 'アップロードをキャンセル', {
              'zh-Hant': '取消上傳',
              'zh-Hans': '取消上传',
              pt: 'Cancelar envio',
              es: 'Cancelar la carga',
            })}
          </StudioButton>
        )}
      </View>
      <Feedback error={error} busy={busy} message={message} />
    </>
  )
  if (bare) return <View style={styles.bare}>{content}</View>
  return (
    <StudioSection
      title={t('Upload media', '미디어 올리기', 'メディアをアップロード', {
        'zh-Hant': '上傳媒體',
        'zh-Hans': '上传媒体',
        pt: 'Enviar mídia',
        es: 'Subir archivos multimedia',
      })}
    >
      {content}
    </StudioSection>
  )
}

const styles = StyleSheet.create({
  bare: { gap: theme.space[14] },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
})
