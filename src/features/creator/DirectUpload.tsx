import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { ask } from '@/client/ask'
import { publicConfig } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { useVorda } from '@/client/useVorda'
import { VIDEO_UPLOAD_LIMITS } from '@/contract/uploads'
import { message } from '@/copy/message'
import { theme } from '@/design/theme'
import { appActivity } from '@/platform/appActivity'
import { http } from '@/platform/http'
import { keepAwake } from '@/platform/keepAwake'
import { picker } from '@/platform/picker'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { uploadTransferPercent } from '@/rules/creator/missingParts'
import { mediaFailureNote } from '@/rules/studio/mediaNotes'
import { Feedback } from './Feedback'
import { createDirectUpload } from './parts/createDirectUpload'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioCopy } from './StudioCopy'
import { useLeaveGuard } from './useLeaveGuard'
import { useStudioText } from './useStudioText'

const LIMITS = { ...BETA_MEDIA_LIMITS, maxBytes: VIDEO_UPLOAD_LIMITS.maxBytes }

interface DirectUploadProps {
  workId: string
  workTitle: string
  /** Reads the work's files again. */
  refresh: () => unknown
  disabled?: boolean
}

/** A phone that falls asleep leaves the app, and with that pauses the upload. */
function stayAwake(tag: string): () => void {
  /** Where the screen cannot be held, the upload pauses and goes on later. */
  void keepAwake.activate(tag).catch(() => {})
  return () => void keepAwake.deactivate(tag).catch(() => {})
}

/** Sends a video of up to 10 GB in parts, and goes on with it after a pause or a restart. */
export function DirectUpload(props: DirectUploadProps) {
  const viewerId = useVorda().viewer?.id ?? ''
  return <OwnUpload key={`${viewerId} ${props.workId}`} viewerId={viewerId} {...props} />
}

const openUpload = (viewerId: string, workId: string) =>
  createDirectUpload({
    viewerId,
    workId,
    ask,
    send: http.send,
    picker,
    store: secureStore,
    activity: appActivity,
    uuid: () => random.uuid(),
    locale: currentLocale,
    apiOrigin: publicConfig.apiOrigin,
  })

function OwnUpload({
  viewerId,
  workId,
  workTitle,
  refresh,
  disabled = false,
}: DirectUploadProps & { viewerId: string }) {
  const t = useStudioText()
  const { config, locale } = useVorda()
  const [upload] = useState(() => openUpload(viewerId, workId))
  const { record, session, busy, choosing, error, transferred } = useSyncExternalStore(
    upload.subscribe,
    upload.get,
  )
  const tellRefresh = useEffectEvent(() => void refresh())
  useEffect(() => upload.start(() => tellRefresh()), [upload])
  useEffect(() => (busy ? stayAwake(`vorda-upload-${workId}`) : undefined), [busy, workId])
  useLeaveGuard(busy)

  const resting = busy || choosing || disabled || config?.uploadsEnabled === false
  const open = !session || session.status === 'UPLOADING'
  const ready = session?.status === 'READY'
  const title = workTitle.trim()

  const help = t(
    'MP4 or MOV originals (H.264·HEVC·ProRes) up to 10 GB upload directly in parts. Processing and READY status come from the server.',
    '10 GB 이하의 MP4·MOV 원본(H.264·HEVC·ProRes)을 조각으로 나눠 바로 올립니다. 처리 상태와 준비 완료 여부는 서버가 알려 줍니다.',
    '10 GB以下のMP4またはMOVの元動画（H.264・HEVC・ProRes）を分割して直接アップロードします。処理の状態はサーバーが知らせます。',
    {
      'zh-Hant':
        '10 GB 以內的 MP4 或 MOV 原始檔（H.264·HEVC·ProRes）會分段直接上傳。處理進度與「已就緒」狀態由伺服器提供。',
      'zh-Hans':
        '10 GB 以内的 MP4 或 MOV 原始文件（H.264·HEVC·ProRes）会分段直接上传。处理进度和“已就绪”状态由服务器提供。',
      pt: 'Originais MP4 ou MOV (H.264·HEVC·ProRes) de até 10 GB são enviados diretamente em partes. O servidor informa o processamento e quando o vídeo está pronto.',
      es: 'Los originales MP4 o MOV (H.264·HEVC·ProRes) de hasta 10 GB se suben directamente por partes. El servidor informa del procesamiento y de cuándo está listo.',
    },
  )

  function statusLine(displayName: string, size: number): string {
    const percent = uploadTransferPercent(size, transferred, session?.status)
    const status = session
      ? mediaStatusLabel(session.status, t)
      : t('Selected', '선택됨', '選択済み', {
          'zh-Hant': '已選擇',
          'zh-Hans': '已选择',
          pt: 'Selecionado',
          es: 'Seleccionado',
        })
    const sent = t(`${percent}% transferred`, `${percent}% 전송`, `${percent}% 送信済み`, {
      'zh-Hant': `已傳送 ${percent}%`,
      'zh-Hans': `已传输 ${percent}%`,
      pt: `${percent}% transferido`,
      es: `${percent} % transferido`,
    })
    return `${displayName} · ${sent} · ${status}`
  }

  const chooseLabel = record
    ? t('Reselect original file', '원본 파일 다시 고르기', '元のファイルを選び直す', {
        'zh-Hant': '重新選擇原始檔案',
        'zh-Hans': '重新选择原始文件',
        pt: 'Escolher o arquivo original de novo',
        es: 'Volver a elegir el archivo original',
      })
    : t('Choose MP4 or MOV original', 'MP4·MOV 원본 고르기', 'MP4またはMOVの元動画を選ぶ', {
        'zh-Hant': '選擇 MP4 或 MOV 原始檔',
        'zh-Hans': '选择 MP4 或 MOV 原始文件',
        pt: 'Escolher original MP4 ou MOV',
        es: 'Elegir original MP4 o MOV',
      })

  const uploadLabel = record?.sessionId
    ? t('Resume upload', '이어 올리기', 'アップロードを再開', {
        'zh-Hant': '繼續上傳',
        'zh-Hans': '继续上传',
        pt: 'Continuar o envio',
        es: 'Reanudar la carga',
      })
    : t('Upload original', '원본 올리기', '元動画をアップロード', {
        'zh-Hant': '上傳原始檔',
        'zh-Hans': '上传原始文件',
        pt: 'Enviar original',
        es: 'Subir original',
      })

  const clearLabel = ready
    ? t('Upload another video', '다른 영상 올리기', '別の動画をアップロード', {
        'zh-Hant': '上傳其他影片',
        'zh-Hans': '上传其他视频',
        pt: 'Enviar outro vídeo',
        es: 'Subir otro video',
      })
    : t('Cancel and clear upload', '업로드 취소하고 지우기', 'アップロードをキャンセルして消去', {
        'zh-Hant': '取消並清除上傳',
        'zh-Hans': '取消并清除上传',
        pt: 'Cancelar e limpar o envio',
        es: 'Cancelar y borrar la carga',
      })

  return (
    <StudioSection
      title={t('Resumable video upload', '이어 올릴 수 있는 영상 업로드', '再開できる動画アップロード', {
        'zh-Hant': '可續傳的影片上傳',
        'zh-Hans': '可续传的视频上传',
        pt: 'Envio de vídeo que pode ser retomado',
        es: 'Carga de video reanudable',
      })}
    >
      <StudioCopy muted>{help}</StudioCopy>
      {!record && <StudioCopy muted>{message(locale, 'uploadDialog.titleInVideo')}</StudioCopy>}
      {!record && !!title && (
        <StudioCopy muted>{message(locale, 'uploadDialog.titleInVideoName', { title })}</StudioCopy>
      )}
      {record && (
        <StudioCopy testID="direct-upload-status">{statusLine(record.displayName, record.size)}</StudioCopy>
      )}
      <Feedback error={error} busy={busy || choosing} />
      {!!session?.errorCode && (
        <StudioCopy>
          {locale === 'en' ? session.errorCode : mediaFailureNote('VIDEO', session.errorCode, LIMITS, locale)}
        </StudioCopy>
      )}
      <View style={styles.controls}>
        <StudioButton
          compact
          testID="direct-upload-select"
          disabled={resting}
          onPress={() => void upload.choose()}
        >
          {chooseLabel}
        </StudioButton>
        <StudioButton
          compact
          variant="primary"
          testID="direct-upload-resume"
          disabled={resting || !record || !open}
          onPress={() => void upload.upload()}
        >
          {uploadLabel}
        </StudioButton>
        {busy && (
          <StudioButton variant="quiet" testID="direct-upload-pause" onPress={upload.pause}>
            {t('Pause upload', '업로드 멈추기', 'アップロードを一時停止', {
              'zh-Hant': '暫停上傳',
              'zh-Hans': '暂停上传',
              pt: 'Pausar o envio',
              es: 'Pausar la carga',
            })}
          </StudioButton>
        )}
        {record && (
          <StudioButton
            compact
            testID="direct-upload-clear"
            disabled={busy || choosing}
            onPress={() => void upload.clear()}
          >
            {clearLabel}
          </StudioButton>
        )}
      </View>
      {ready && (
        <StudioCopy>
          {t(
            'Video is READY. Select it from this work’s media library.',
            '영상이 준비됐습니다. 이 작품의 미디어 보관함에서 고르세요.',
            '動画の準備ができました。この作品のメディアライブラリから選んでください。',
            {
              'zh-Hant': '影片已就緒。請從這部作品的媒體庫中選擇。',
              'zh-Hans': '视频已就绪。请从这部作品的媒体库中选择。',
              pt: 'O vídeo está pronto. Escolha-o na biblioteca de mídia desta obra.',
              es: 'El video está listo. Elígelo en la biblioteca multimedia de esta obra.',
            },
          )}
        </StudioCopy>
      )}
    </StudioSection>
  )
}

const styles = StyleSheet.create({
  controls: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
})
