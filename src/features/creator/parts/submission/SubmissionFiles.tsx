import { useState } from 'react'
import type { AssetSummary, Submission } from '@/contract/submissions'
import { mediaKindLabel, mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { Choose } from '../../Choose'
import { StudioCard } from '../../StudioCard'
import { StudioCopy } from '../../StudioCopy'
import { Upload } from '../../Upload'
import { useStudioText } from '../../useStudioText'

const KINDS = ['VIDEO', 'IMAGE', 'SUBTITLE'] as const satisfies readonly AssetSummary['kind'][]

interface SubmissionFilesProps {
  submission: Submission
  refresh: () => Promise<void>
  disabled: boolean
}

/** The files that go with a submission. */
export function SubmissionFiles({ submission: { id, assets }, refresh, disabled }: SubmissionFilesProps) {
  const t = useStudioText()
  const [kind, setKind] = useState<AssetSummary['kind']>('VIDEO')
  const checksum = t('Server checksum', '서버 체크섬', 'サーバーのチェックサム', {
    'zh-Hant': '伺服器校驗碼',
    'zh-Hans': '服务器校验码',
    pt: 'Checksum do servidor',
    es: 'Suma de verificación del servidor',
  })
  return (
    <>
      <Choose
        label={t('Upload kind', '업로드 종류', 'アップロードの種類', {
          'zh-Hant': '上傳類型',
          'zh-Hans': '上传类型',
          pt: 'Tipo de arquivo',
          es: 'Tipo de archivo',
        })}
        value={kind}
        options={KINDS.map(value => ({ value, label: mediaKindLabel(value, t) }))}
        onChange={next => setKind(KINDS.find(value => value === next) ?? 'VIDEO')}
      />
      <Upload
        key={`${id} ${kind}`}
        url="/api/uploads"
        kind={kind}
        extra={{ submissionId: id }}
        refresh={refresh}
        disabled={disabled}
      />
      {assets.map(asset => (
        <StudioCard key={asset.id}>
          <StudioCopy>
            {[asset.displayName, mediaKindLabel(asset.kind, t), mediaStatusLabel(asset.status, t)].join(
              ' · ',
            )}
          </StudioCopy>
          <StudioCopy muted>{`${checksum}: ${asset.checksum}`}</StudioCopy>
        </StudioCard>
      ))}
    </>
  )
}
