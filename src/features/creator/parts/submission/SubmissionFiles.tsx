import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { AssetSummary, Submission } from '@/contract/submissions'
import { mediaKindLabel, mediaStatusLabel } from '@/rules/creator/mediaLabels'
import type { Phrase } from '@/rules/phrase'
import { Choose } from '../../Choose'
import { StudioCard } from '../../StudioCard'
import { StudioText } from '../../StudioText'
import { Upload } from '../../Upload'
import { useStudioText } from '../../useStudioText'

const KINDS = ['VIDEO', 'IMAGE', 'SUBTITLE'] as const satisfies readonly AssetSummary['kind'][]

interface SubmissionFilesProps {
  submission: Submission
  refresh: () => Promise<void>
  disabled: boolean
  uploading: boolean
  onUploadingChange: (uploading: boolean) => void
  /** Called with true when a chosen file waits for its upload, and with false when it no longer does. */
  onWaitingChange: (waiting: boolean) => void
}

/** Lists the files of a submission, and uploads more. */
export function SubmissionFiles(props: SubmissionFilesProps) {
  const { refresh, disabled, uploading, onUploadingChange, onWaitingChange } = props
  const { id, status, assets } = props.submission
  const say = useStudioText(WORDS)
  const { locale } = useVorda()
  const [kind, setKind] = useState<AssetSummary['kind']>('VIDEO')
  return (
    <>
      <Choose
        label={say('uploadKind')}
        value={kind}
        options={KINDS.map(value => ({ value, label: mediaKindLabel(value, locale) }))}
        disabled={uploading}
        onChange={next => setKind(KINDS.find(value => value === next) ?? 'VIDEO')}
      />
      {/* The key discards a chosen file when the kind changes or the work is submitted. */}
      <Upload
        key={`${id} ${status} ${kind}`}
        url="/api/uploads"
        kind={kind}
        extra={{ submissionId: id, kind }}
        refresh={refresh}
        onBusy={onUploadingChange}
        onWaiting={onWaitingChange}
        disabled={disabled}
      />
      {assets.map(asset => (
        <StudioCard key={asset.id}>
          <StudioText>
            {[
              asset.displayName,
              mediaKindLabel(asset.kind, locale),
              mediaStatusLabel(asset.status, locale),
            ].join(' · ')}
          </StudioText>
          <StudioText muted>{`${say('checksum')}: ${asset.checksum}`}</StudioText>
        </StudioCard>
      ))}
    </>
  )
}

const WORDS = {
  checksum: {
    en: 'Server checksum',
    ko: '서버 체크섬',
    ja: 'サーバーのチェックサム',
    'zh-Hant': '伺服器校驗碼',
    'zh-Hans': '服务器校验码',
    pt: 'Checksum do servidor',
    es: 'Suma de verificación del servidor',
  },
  uploadKind: {
    en: 'Upload kind',
    ko: '업로드 종류',
    ja: 'アップロードの種類',
    'zh-Hant': '上傳類型',
    'zh-Hans': '上传类型',
    pt: 'Tipo de arquivo',
    es: 'Tipo de archivo',
  },
} satisfies Record<string, Phrase>
