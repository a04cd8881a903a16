import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'
import { isApproved, type ReleaseRights, type WorkStageFields } from './workStage'
import { WORK_NEXT_STEPS } from './workStageTexts'

const REASONS = {
  alreadyApproved: {
    en: 'This work is already approved. Publish your saved draft directly.',
    ko: '이미 승인된 작품이에요. 저장한 초안을 바로 공개해 주세요.',
    ja: 'この作品は承認済みです。保存した下書きをそのまま公開してください。',
    'zh-Hant': '這部作品已核准。請直接發布已儲存的草稿。',
    'zh-Hans': '这部作品已通过审核。请直接发布已保存的草稿。',
    pt: 'Esta obra já foi aprovada. Publique o rascunho salvo diretamente.',
    es: 'Esta obra ya está aprobada. Publica directamente el borrador guardado.',
  },
  busy: {
    en: 'Wait for the current action to finish.',
    ko: '진행 중인 작업이 끝날 때까지 기다려 주세요.',
    ja: '現在の処理が終わるまでお待ちください。',
    'zh-Hant': '請等待目前的操作完成。',
    'zh-Hans': '请等待当前操作完成。',
    pt: 'Espere a ação atual terminar.',
    es: 'Espera a que termine la acción actual.',
  },
  saveToSubmit: {
    en: 'Save your changes before submitting this version.',
    ko: '변경사항을 저장한 뒤 이 버전의 검토를 요청해 주세요.',
    ja: '変更を保存してから、このバージョンを提出してください。',
    'zh-Hant': '請先儲存變更，再送審這個版本。',
    'zh-Hans': '请先保存更改，再送审此版本。',
    pt: 'Salve suas alterações antes de enviar esta versão.',
    es: 'Guarda tus cambios antes de enviar esta versión.',
  },
  nothingToReview: {
    en: 'Add at least one episode or short before submitting this work.',
    ko: '에피소드나 Shorts를 1개 이상 추가한 뒤 검토를 요청해 주세요.',
    ja: 'エピソードかショートを1本以上追加してから、この作品を提出してください。',
    'zh-Hant': '請先新增至少一集或一支短片，再送審這部作品。',
    'zh-Hans': '请先添加至少一集或一个短片，再送审这部作品。',
    pt: 'Adicione pelo menos um episódio ou Short antes de enviar esta obra.',
    es: 'Agrega al menos un episodio o Short antes de enviar esta obra.',
  },
  inReview: {
    en: 'This version is already in review.',
    ko: '이미 검토 중인 버전이에요.',
    ja: 'このバージョンはすでに審査中です。',
    'zh-Hant': '這個版本已在審核中。',
    'zh-Hans': '此版本已在审核中。',
    pt: 'Esta versão já está em análise.',
    es: 'Esta versión ya está en revisión.',
  },
  reviewed: {
    en: 'This version already has a review. Save a revised draft before submitting again.',
    ko: '이미 검토를 마친 버전이에요. 수정한 초안을 저장한 뒤 다시 요청해 주세요.',
    ja: 'このバージョンは審査済みです。修正した下書きを保存してから、もう一度提出してください。',
    'zh-Hant': '這個版本已審核過。請儲存修改後的草稿，再重新送審。',
    'zh-Hans': '此版本已审核过。请保存修改后的草稿，再重新送审。',
    pt: 'Esta versão já foi analisada. Salve um rascunho revisado antes de enviar de novo.',
    es: 'Esta versión ya se revisó. Guarda un borrador corregido antes de enviarla otra vez.',
  },
  saveToPublish: {
    en: 'Save your changes before publishing this version.',
    ko: '변경사항을 저장한 뒤 이 버전을 공개해 주세요.',
    ja: '変更を保存してから、このバージョンを公開してください。',
    'zh-Hant': '請先儲存變更，再發布這個版本。',
    'zh-Hans': '请先保存更改，再发布此版本。',
    pt: 'Salve suas alterações antes de publicar esta versão.',
    es: 'Guarda tus cambios antes de publicar esta versión.',
  },
  changesRequested: WORK_NEXT_STEPS.applyBeforePublishing,
  notApproved: {
    en: 'This version needs an approved review before it can be published.',
    ko: '이 버전은 검토에서 승인을 받아야 공개할 수 있어요.',
    ja: 'このバージョンを公開するには、審査で承認される必要があります。',
    'zh-Hant': '這個版本需要先通過審核才能發布。',
    'zh-Hans': '此版本需要先通过审核才能发布。',
    pt: 'Esta versão precisa ser aprovada na análise antes de ser publicada.',
    es: 'Esta versión necesita una revisión aprobada antes de publicarse.',
  },
  published: {
    en: 'This version is already published.',
    ko: '이미 공개된 버전이에요.',
    ja: 'このバージョンはすでに公開されています。',
    'zh-Hant': '這個版本已發布。',
    'zh-Hans': '此版本已发布。',
    pt: 'Esta versão já está publicada.',
    es: 'Esta versión ya está publicada.',
  },
  episodeRights: {
    en: 'Release rights do not cover every episode yet. Ask VORDA operations to add the new episodes before publishing.',
    ko: '아직 공개 권리가 없는 에피소드가 있어요. 공개하기 전에 VORDA 운영팀에 새 에피소드 추가를 요청해 주세요.',
    ja: 'まだ配信権のないエピソードがあります。公開する前に、新しいエピソードの追加をVORDA運営に依頼してください。',
    'zh-Hant': '還有集數沒有發行權。發布前請洽 VORDA 營運團隊加入新的集數。',
    'zh-Hans': '还有集数没有发行权。发布前请联系 VORDA 运营团队加入新的集数。',
    pt: 'Os direitos de exibição ainda não cobrem todos os episódios. Peça à equipe do VORDA para incluir os novos episódios antes de publicar.',
    es: 'Los derechos de exhibición aún no cubren todos los episodios. Pide al equipo de VORDA que agregue los nuevos antes de publicar.',
  },
  rights: {
    en: 'Release rights for this version are not confirmed yet. VORDA operations confirms them before you can publish.',
    ko: '이 버전의 공개 권리가 아직 확인되지 않았어요. VORDA 운영팀이 확인하면 공개할 수 있어요.',
    ja: 'このバージョンの配信権はまだ確認されていません。VORDA運営が確認すると公開できます。',
    'zh-Hant': '這個版本的發行權尚未確認。VORDA 營運團隊確認後才能發布。',
    'zh-Hans': '此版本的发行权尚未确认。VORDA 运营团队确认后才能发布。',
    pt: 'Os direitos de exibição desta versão ainda não foram confirmados. A equipe do VORDA os confirma antes da publicação.',
    es: 'Los derechos de exhibición de esta versión aún no están confirmados. El equipo de VORDA los confirma antes de que puedas publicar.',
  },
} satisfies Record<string, Phrase>

type Reason = keyof typeof REASONS

const sentence = (reason: Reason | null, locale: UiLocale) => reason && phrase(REASONS[reason], locale)

/** State of the editor: `busy` while an action runs, `dirty` while the draft has unsaved changes. */
export type PublishContext = Readonly<{ busy: boolean; dirty: boolean }>

/** `videos` counts the trailers, specials and shorts, not the episodes. */
export type SubmitContext = PublishContext & Readonly<{ episodes: number; videos: number }>

function whyNotSubmit(work: WorkStageFields, context: SubmitContext): Reason | null {
  if (work.publishedVersion !== null) return 'alreadyApproved'
  if (context.busy) return 'busy'
  if (context.dirty) return 'saveToSubmit'
  if (context.episodes === 0 && context.videos === 0) return 'nothingToReview'
  if (work.requestedVersion === work.version) return 'inReview'
  return work.review ? 'reviewed' : null
}

/**
 * Returns the first reason that prevents publishing, or null. Only the first publication needs an approval.
 * Without `readiness`, the release rights count as ready.
 */
function whyNotPublish(
  work: WorkStageFields,
  context: PublishContext,
  readiness: ReleaseRights,
): Reason | null {
  if (context.busy) return 'busy'
  if (context.dirty) return 'saveToPublish'
  if (work.review?.verdict === 'CHANGES_REQUESTED') return 'changesRequested'
  if (work.publishedVersion === null && !isApproved(work)) return 'notApproved'
  if (work.publishedVersion === work.version && work.status === 'PUBLISHED') return 'published'
  if (!readiness || readiness.rights === 'READY') return null
  return readiness.rights === 'EPISODES_NOT_COVERED' ? 'episodeRights' : 'rights'
}

/** Returns a sentence that says why a work cannot be submitted for review now, or null if it can. */
export const submitBlockReason = (
  work: WorkStageFields,
  context: SubmitContext,
  locale: UiLocale = 'en',
): string | null => sentence(whyNotSubmit(work, context), locale)

/** Returns a sentence that says why a work cannot be published now, or null if it can. */
export const publishBlockReason = (
  work: WorkStageFields,
  context: PublishContext,
  readiness?: ReleaseRights,
  locale: UiLocale = 'en',
): string | null => sentence(whyNotPublish(work, context, readiness), locale)
