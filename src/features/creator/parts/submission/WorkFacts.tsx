import { RELEASE_SURFACES, SOURCE_LANGUAGES, type SubmissionForm } from '@/rules/creator/submissionForm'
import { Choose } from '../../Choose'
import { StudioCard } from '../../StudioCard'
import { StudioField } from '../../StudioField'
import { Toggle } from '../../Toggle'
import { useStudioText } from '../../useStudioText'

interface WorkFactsProps {
  form: SubmissionForm
  onChange: (news: Partial<SubmissionForm>) => void
  disabled: boolean
  /** What is wrong with a field. */
  issueOf: (key: string) => string | undefined
}

const LONG_TEXT = 20_000

/** What the work is, and to whom it belongs. */
export function WorkFacts({ form, onChange, disabled, issueOf }: WorkFactsProps) {
  const t = useStudioText()
  const unknown = t('Unknown', '알 수 없음', '不明', {
    'zh-Hant': '不明',
    'zh-Hans': '未知',
    pt: 'Desconhecido',
    es: 'Desconocido',
  })
  const surfaces = {
    TBD: t('To be decided', '미정', '未定', {
      'zh-Hant': '待定',
      'zh-Hans': '待定',
      pt: 'A definir',
      es: 'Por decidir',
    }),
    VORDA_HOSTED: t('VORDA Hosted', 'VORDA 직접 제공', 'VORDAで配信', {
      'zh-Hant': '在 VORDA 播出',
      'zh-Hans': '在 VORDA 播出',
      pt: 'No VORDA',
      es: 'En VORDA',
    }),
    YOUTUBE: 'YouTube',
    HYBRID: t('Hybrid', '혼합', '併用', {
      'zh-Hant': '兩者並行',
      'zh-Hans': '两者并行',
      pt: 'Híbrido',
      es: 'Híbrido',
    }),
  }
  return (
    <StudioCard>
      <StudioField
        label={t('Work title', '작품 제목', '作品タイトル', {
          'zh-Hant': '作品標題',
          'zh-Hans': '作品标题',
          pt: 'Título da obra',
          es: 'Título de la obra',
        })}
        value={form.title}
        onChange={title => onChange({ title })}
        issueKey="title"
        error={issueOf('title')}
        disabled={disabled}
      />
      <StudioField
        label={t('Creator or studio', '제작자 또는 스튜디오', '制作者またはスタジオ', {
          'zh-Hant': '創作者或工作室',
          'zh-Hans': '创作者或工作室',
          pt: 'Criador ou estúdio',
          es: 'Creador o estudio',
        })}
        value={form.creatorName}
        onChange={creatorName => onChange({ creatorName })}
        issueKey="creatorName"
        error={issueOf('creatorName')}
        disabled={disabled}
      />
      <StudioField
        label={t('Rights holder', '권리자', '権利者', {
          'zh-Hant': '權利人',
          'zh-Hans': '权利人',
          pt: 'Titular dos direitos',
          es: 'Titular de los derechos',
        })}
        value={form.rightsHolder}
        onChange={rightsHolder => onChange({ rightsHolder })}
        issueKey="rightsHolder"
        error={issueOf('rightsHolder')}
        disabled={disabled}
      />
      <Choose
        label={t('Original content language', '원작 언어', '原作の言語', {
          'zh-Hant': '原作語言',
          'zh-Hans': '原作语言',
          pt: 'Idioma original',
          es: 'Idioma original',
        })}
        value={form.sourceLanguage ?? ''}
        options={[{ value: '', label: unknown }, ...SOURCE_LANGUAGES]}
        onChange={next =>
          onChange({ sourceLanguage: SOURCE_LANGUAGES.find(({ value }) => value === next)?.value ?? null })
        }
        disabled={disabled}
      />
      <Choose
        label={t('Planned release surface', '공개 예정 경로', '公開予定の場所', {
          'zh-Hant': '預計發布平台',
          'zh-Hans': '预计发布平台',
          pt: 'Onde será lançada',
          es: 'Dónde se estrenará',
        })}
        value={form.releaseSurface}
        options={RELEASE_SURFACES.map(value => ({ value, label: surfaces[value] }))}
        onChange={next =>
          onChange({ releaseSurface: RELEASE_SURFACES.find(surface => surface === next) ?? 'TBD' })
        }
        disabled={disabled}
      />
      <Toggle
        label={t('Submitting on behalf of someone else', '다른 사람을 대신해 제출', '代理で提出する', {
          'zh-Hant': '代他人提交',
          'zh-Hans': '代他人提交',
          pt: 'Envio em nome de outra pessoa',
          es: 'Envío en nombre de otra persona',
        })}
        value={form.onBehalfOf}
        onChange={onBehalfOf => onChange({ onBehalfOf })}
        disabled={disabled}
      />
      <StudioField
        label={t('Synopsis', '줄거리', 'あらすじ', {
          'zh-Hant': '劇情簡介',
          'zh-Hans': '剧情简介',
          pt: 'Sinopse',
          es: 'Sinopsis',
        })}
        value={form.synopsis}
        onChange={synopsis => onChange({ synopsis })}
        issueKey="synopsis"
        error={issueOf('synopsis')}
        maxLength={LONG_TEXT}
        multiline
        disabled={disabled}
      />
      <StudioField
        label={t('Source evidence record ID', '원본 근거 기록 ID', '原作の根拠資料の記録ID', {
          'zh-Hant': '原作證明紀錄 ID',
          'zh-Hans': '原作证明记录 ID',
          pt: 'ID do registro de comprovação da origem',
          es: 'ID del registro que acredita el origen',
        })}
        value={form.sourceReference}
        onChange={sourceReference => onChange({ sourceReference })}
        issueKey="sourceReference"
        error={issueOf('sourceReference')}
        disabled={disabled}
      />
      <StudioField
        label={t('Your notes for reviewers', '검토자에게 남길 메모', '審査担当者へのメモ', {
          'zh-Hant': '給審核人員的備註',
          'zh-Hans': '给审核人员的备注',
          pt: 'Suas observações para a análise',
          es: 'Tus notas para la revisión',
        })}
        value={form.notes}
        onChange={notes => onChange({ notes })}
        issueKey="notes"
        error={issueOf('notes')}
        maxLength={LONG_TEXT}
        multiline
        disabled={disabled}
      />
    </StudioCard>
  )
}
