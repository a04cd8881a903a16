import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAnswered } from '@/client/load/useAnswered'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Submission } from '@/contract/submissions'
import { goTo } from '@/design/navigation/goTo'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { InSight } from '@/design/sheet/InSight'
import { theme } from '@/design/theme'
import {
  namesEvidenceByUrl,
  submissionEditable,
  submissionForm,
  submissionStatusLabel,
} from '@/rules/creator/submissionForm'
import { confirmDiscard } from '../confirmDiscard'
import { Feedback } from '../Feedback'
import { Page } from '../Page'
import { sendSubmission, type LostMaking } from '../parts/sendSubmission'
import { SignInButton } from '../parts/SignInButton'
import { EpisodeManifest } from '../parts/submission/EpisodeManifest'
import { SubmissionFiles } from '../parts/submission/SubmissionFiles'
import { WorkFacts } from '../parts/submission/WorkFacts'
import { StudioButton } from '../StudioButton'
import { StudioSection } from '../StudioCard'
import { StudioCopy } from '../StudioCopy'
import { useFieldIssues } from '../useFieldIssues'
import { useLeaveGuard } from '../useLeaveGuard'
import { useStudioText } from '../useStudioText'

const LIST = '/api/submissions'

/** Where a work is handed in to the people who decide on it. */
export function SubmissionScreen() {
  const t = useStudioText()
  const { viewer, ready } = useVorda()
  const list = useRead<'submissions'>(viewer && LIST, viewer?.id)
  const answered = useAnswered([list], ready ? (viewer?.id ?? '') : undefined)
  return (
    <Page
      testID={viewer ? 'supplier-submission-screen' : undefined}
      title={t('Submit your work', '작품 제출', '作品を提出', {
        'zh-Hant': '提交作品',
        'zh-Hans': '提交作品',
        pt: 'Envie sua obra',
        es: 'Envía tu obra',
      })}
    >
      {!answered && <LoadingSpinner />}
      {answered && (viewer ? <Workspace key={viewer.id} viewerId={viewer.id} /> : <SignInButton />)}
    </Page>
  )
}

function Workspace({ viewerId }: { viewerId: string }) {
  const t = useStudioText()
  const { t: plain, locale } = useVorda()
  const list = useRead<'submissions'>(LIST, viewerId)
  const { data, reload } = list
  const [open, setOpen] = useState<Submission | null>(null)
  /** How often one was opened from the list, which may be longer than the screen. */
  const [openings, setOpenings] = useState(0)
  const [form, setForm] = useState(() => submissionForm(null))
  const [saved, setSaved] = useState(() => JSON.stringify(form))
  const [busy, setBusy] = useState(false)
  /** A second tap may come before the first has been drawn. */
  const sending = useRef(false)
  const [error, setError] = useState<unknown>(null)
  const [message, setMessage] = useState<string | null>(null)
  /** The attempts to make the new draft that were not answered. */
  const lost = useRef<LostMaking>({ before: [], titles: [] })

  /** The list brings the reviewers' answer and the files; the form stays the creator's. */
  const [read, setRead] = useState(data)
  if (data !== read) {
    setRead(data)
    const current = data?.find(({ id }) => id === open?.id)
    if (current) setOpen(current)
  }

  const unsaved = JSON.stringify(form) !== saved
  const editable = submissionEditable(open)
  const closed = !editable || busy
  useLeaveGuard(unsaved || busy)
  const issueOf = useFieldIssues(busy ? null : error, form)

  function show(submission: Submission | null) {
    const next = submissionForm(submission)
    setOpen(submission)
    setForm(next)
    setSaved(JSON.stringify(next))
    lost.current = { before: [], titles: [] }
  }

  const change = (submission: Submission | null) =>
    void confirmDiscard(
      unsaved,
      () => {
        show(submission)
        setOpenings(openings + 1)
        setError(null)
        setMessage(null)
      },
      plain,
    )

  async function save(mode: 'save' | 'submit') {
    if (closed || sending.current) return
    if (namesEvidenceByUrl(form)) return setError(evidenceIsNoUrl)
    sending.current = true
    setBusy(true)
    setError(null)
    /** The same words again are news only after they were gone. */
    setMessage(null)
    const sent = { mode, open, form, expectedViewer: viewerId, known: data, lost: lost.current }
    const failure = await sendSubmission(sent).then(
      async answer => {
        show(answer)
        setMessage(mode === 'submit' ? submitted : draftSaved)
        await reload()
        return null
      },
      (reason: unknown) => ({ reason }),
    )
    if (failure) setError(failure.reason)
    sending.current = false
    setBusy(false)
  }

  const evidenceIsNoUrl = t(
    'Use restricted-system record IDs, not web or contract URLs.',
    '웹이나 계약 URL이 아니라 제한 시스템의 기록 ID를 쓰세요.',
    'ウェブや契約書のURLではなく、限定システムの記録IDを入力してください。',
    {
      'zh-Hant': '請填寫受限系統的紀錄 ID，不要填寫網頁或合約的網址。',
      'zh-Hans': '请填写受限系统的记录 ID，不要填写网页或合同的网址。',
      pt: 'Use os IDs de registro do sistema restrito, não endereços da web ou de contratos.',
      es: 'Usa los ID de registro del sistema restringido, no direcciones web ni de contratos.',
    },
  )
  const draftSaved = t(
    'Private draft saved.',
    '비공개 초안을 저장했습니다.',
    '非公開の下書きを保存しました。',
    {
      'zh-Hant': '已儲存不公開的草稿。',
      'zh-Hans': '已保存不公开的草稿。',
      pt: 'Rascunho privado salvo.',
      es: 'Borrador privado guardado.',
    },
  )
  const submitted = t(
    'Submitted for review. This is not rights or release approval.',
    '검토 요청을 보냈습니다. 권리나 공개 승인은 아닙니다.',
    '審査に提出しました。権利や公開の承認ではありません。',
    {
      'zh-Hant': '已送審。這不代表權利或發布已獲核准。',
      'zh-Hans': '已送审。这不代表权利或发布已获批准。',
      pt: 'Enviado para análise. Isso não aprova direitos nem lançamento.',
      es: 'Enviado a revisión. Esto no aprueba los derechos ni el estreno.',
    },
  )
  const untitled = t('Untitled', '제목 없음', '無題', {
    'zh-Hant': '未命名',
    'zh-Hans': '未命名',
    pt: 'Sem título',
    es: 'Sin título',
  })
  const newDraft = t('New draft', '새 초안', '新しい下書き', {
    'zh-Hant': '新草稿',
    'zh-Hans': '新草稿',
    pt: 'Novo rascunho',
    es: 'Borrador nuevo',
  })
  const savedState = unsaved
    ? t('Unsaved changes', '저장되지 않은 변경', '未保存の変更あり', {
        'zh-Hant': '有未儲存的變更',
        'zh-Hans': '有未保存的更改',
        pt: 'Alterações não salvas',
        es: 'Cambios sin guardar',
      })
    : t('Saved', '저장됨', '保存済み', {
        'zh-Hant': '已儲存',
        'zh-Hans': '已保存',
        pt: 'Salvo',
        es: 'Guardado',
      })

  const state = (
    <View style={styles.state}>
      <StudioCopy testID="submission-status">
        {`${open ? submissionStatusLabel(open.status, locale) : newDraft} · ${savedState}`}
      </StudioCopy>
      {open && (
        <StudioSection
          title={t('Staff feedback', '운영팀 피드백', '運営からのフィードバック', {
            'zh-Hant': '營運團隊的意見',
            'zh-Hans': '运营团队的意见',
            pt: 'Retorno da equipe',
            es: 'Comentarios del equipo',
          })}
        >
          <StudioCopy>
            {open.reviewNotes ||
              t('No review notes yet.', '아직 검토 메모가 없습니다.', '審査のメモはまだありません。', {
                'zh-Hant': '還沒有審核備註。',
                'zh-Hans': '还没有审核备注。',
                pt: 'Ainda não há observações da análise.',
                es: 'Aún no hay notas de la revisión.',
              })}
          </StudioCopy>
        </StudioSection>
      )}
    </View>
  )

  return (
    <>
      <StudioCopy>
        {t(
          'Private creator intake: save a draft, upload delivery files and request review.',
          '비공개 제작자 접수: 초안을 저장하고 전달 파일을 올린 뒤 검토를 요청하세요.',
          'クリエイター専用の非公開受付です。下書きを保存し、納品ファイルをアップロードして、審査を依頼してください。',
          {
            'zh-Hant': '創作者專用的不公開收件：儲存草稿、上傳交付檔案並送審。',
            'zh-Hans': '创作者专用的不公开收件：保存草稿、上传交付文件并送审。',
            pt: 'Recebimento privado para criadores: salve um rascunho, envie os arquivos e peça a análise.',
            es: 'Recepción privada para creadores: guarda un borrador, sube los archivos y pide la revisión.',
          },
        )}
      </StudioCopy>
      <StudioButton onPress={() => goTo('/creator-center')}>
        {t(
          'Create directly in Creator Center',
          '크리에이터 센터에서 바로 만들기',
          'クリエイターセンターで直接作成',
          {
            'zh-Hant': '直接在創作者中心建立',
            'zh-Hans': '直接在创作者中心创建',
            pt: 'Criar direto na central do criador',
            es: 'Crear directamente en el centro de creadores',
          },
        )}
      </StudioButton>
      <Feedback error={list.error} message={message} />
      <StudioButton disabled={busy || list.loading} onPress={() => void reload()}>
        {t('Refresh submissions', '제출 목록 새로고침', '提出一覧を再読み込み', {
          'zh-Hant': '重新整理送審清單',
          'zh-Hans': '刷新送审列表',
          pt: 'Atualizar envios',
          es: 'Actualizar envíos',
        })}
      </StudioButton>
      {data?.map(submission => (
        <StudioButton
          key={submission.id}
          testID={`submission-${submission.id}`}
          disabled={busy}
          onPress={() => change(submission)}
        >
          {`${submission.title || untitled} · ${submissionStatusLabel(submission.status, locale)}`}
        </StudioButton>
      ))}
      <StudioButton disabled={busy} onPress={() => change(null)}>
        {t('New submission', '새 제출', '新しい提出', {
          'zh-Hant': '新的送審',
          'zh-Hans': '新的送审',
          pt: 'Novo envio',
          es: 'Nuevo envío',
        })}
      </StudioButton>
      {openings > 0 ? <InSight key={openings}>{state}</InSight> : state}
      <WorkFacts
        form={form}
        onChange={news => setForm({ ...form, ...news })}
        disabled={closed}
        issueOf={issueOf}
      />
      <EpisodeManifest
        episodes={form.episodeManifest}
        assets={open?.assets ?? []}
        onChange={episodeManifest => setForm({ ...form, episodeManifest })}
        disabled={closed}
        issueOf={issueOf}
      />
      <StudioCopy muted>
        {t(
          'Evidence references do not establish rights clearance, release authority or payment agreement. You can submit an incomplete intake for review. Admin acceptance requires complete evidence and READY files.',
          '근거 기록만으로 권리 확인, 공개 권한, 결제 계약이 성립하지 않습니다. 불완전한 접수도 검토를 요청할 수 있습니다. 운영팀이 수락하려면 근거가 완비되고 파일이 준비 완료 상태여야 합니다.',
          '根拠資料の記録だけでは、権利の確認、公開の権限、支払いの合意は成立しません。未完成のままでも審査に提出できます。受理には、根拠資料がそろい、ファイルが「準備完了」になっている必要があります。',
          {
            'zh-Hant':
              '證明紀錄不代表已取得權利、發布授權或付款協議。資料不完整也可以送審。營運團隊受理前，證明必須齊全，檔案狀態必須為「已就緒」。',
            'zh-Hans':
              '证明记录不代表已取得权利、发布授权或付款协议。资料不完整也可以送审。运营团队受理前，证明必须齐全，文件状态必须为“已就绪”。',
            pt: 'As referências de comprovação não garantem direitos, autorização de lançamento nem acordo de pagamento. Dá para enviar um cadastro incompleto para análise. Para ser aceito, ele precisa de toda a comprovação e de arquivos prontos.',
            es: 'Las referencias de los comprobantes no acreditan derechos, autorización de estreno ni acuerdo de pago. Puedes enviar a revisión un registro incompleto. Para aceptarlo hacen falta todos los comprobantes y los archivos listos.',
          },
        )}
      </StudioCopy>
      {/* Beside the buttons: the top of the page is far away from here. */}
      <Feedback error={error} busy={busy} />
      <StudioButton
        variant="primary"
        testID="save-submission"
        disabled={closed}
        onPress={() => void save('save')}
      >
        {t('Save draft', '초안 저장', '下書きを保存', {
          'zh-Hant': '儲存草稿',
          'zh-Hans': '保存草稿',
          pt: 'Salvar rascunho',
          es: 'Guardar borrador',
        })}
      </StudioButton>
      <StudioButton
        testID="submit-intake-review"
        disabled={closed || !open || unsaved}
        onPress={() => void save('submit')}
      >
        {t('Submit for review', '검토 요청', '審査に提出', {
          'zh-Hant': '送審',
          'zh-Hans': '送审',
          pt: 'Enviar para análise',
          es: 'Enviar a revisión',
        })}
      </StudioButton>
      {!editable && (
        <StudioCopy muted>
          {t(
            'This submission is read-only at its current status.',
            '현재 상태에서는 이 제출을 수정할 수 없습니다.',
            '現在の状態では、この提出を編集できません。',
            {
              'zh-Hant': '目前的狀態無法編輯這份送審資料。',
              'zh-Hans': '当前状态无法编辑这份送审资料。',
              pt: 'Não é possível editar este envio no status atual.',
              es: 'No se puede editar este envío en su estado actual.',
            },
          )}
        </StudioCopy>
      )}
      {open ? (
        <SubmissionFiles submission={open} refresh={reload} disabled={closed} />
      ) : (
        <StudioCopy muted>
          {t(
            'Save the draft before uploading files.',
            '파일을 올리기 전에 초안을 저장하세요.',
            'ファイルをアップロードする前に、下書きを保存してください。',
            {
              'zh-Hant': '上傳檔案前請先儲存草稿。',
              'zh-Hans': '上传文件前请先保存草稿。',
              pt: 'Salve o rascunho antes de enviar arquivos.',
              es: 'Guarda el borrador antes de subir archivos.',
            },
          )}
        </StudioCopy>
      )}
    </>
  )
}

const styles = StyleSheet.create({ state: { gap: theme.space[20] } })
