import type { UiLocale } from '@/copy/locales'
import { joinSentences } from '@/copy/joinSentences'
import type { PublishReadiness, StudioWork } from '@/contract/studioWorks'
import { phrase, type Phrase } from '../phrase'
import { WORK_NEXT_STEPS, STAGE_LABELS, WORK_STATE_LABELS } from './workStageTexts'

type WorkStageId = keyof typeof STAGE_LABELS

/** The fields of a work that decide its stage. */
export type WorkStageFields = Readonly<
  Pick<StudioWork, 'status' | 'version' | 'publishedVersion' | 'requestedVersion'> & {
    review: Readonly<Pick<NonNullable<StudioWork['review']>, 'verdict'>> | null
  }
>

/** Whether the rights to release a work are ready. Null and undefined count as ready. */
export type ReleaseRights = Readonly<Pick<PublishReadiness, 'rights'>> | null | undefined

export type WorkStageInfo = Readonly<{
  id: WorkStageId
  state: string
  next: string
  /** True when viewers cannot see the work. */
  hidden: boolean
  /** True when the saved draft is newer than the version that viewers see. */
  draftAhead: boolean
}>

export const workStages: readonly Readonly<{ id: WorkStageId; label: string }>[] = Object.freeze(
  (['draft', 'review', 'approved', 'published'] as const).map(id => ({ id, label: STAGE_LABELS[id].en })),
)

export const workStageLabel = (id: WorkStageId, locale: UiLocale = 'en'): string =>
  phrase(STAGE_LABELS[id], locale)

export const isApproved = ({ review }: Pick<WorkStageFields, 'review'>): boolean =>
  review?.verdict === 'APPROVED' || review?.verdict === 'AUTO_APPROVED'

/** Returns the next step for missing release rights, or null if none are missing. */
const rightsStep = (readiness: ReleaseRights): Phrase | null => {
  if (!readiness || readiness.rights === 'READY') return null
  return readiness.rights === 'EPISODES_NOT_COVERED'
    ? WORK_NEXT_STEPS.waitForEpisodeRights
    : WORK_NEXT_STEPS.waitForRights
}

type Stage = readonly [id: WorkStageId, state: Phrase, ...next: Phrase[]]

/** Returns the stage, the state and the next steps. The first case that applies counts. */
function stageOf(work: WorkStageFields, readiness: ReleaseRights): Stage {
  const { status, version, publishedVersion, requestedVersion, review } = work
  const missingRightsStep = rightsStep(readiness)
  if (requestedVersion === version) return ['review', WORK_STATE_LABELS.review, WORK_NEXT_STEPS.waitForReview]
  if (review?.verdict === 'CHANGES_REQUESTED')
    return [
      'draft',
      WORK_STATE_LABELS.changesRequested,
      publishedVersion === null ? WORK_NEXT_STEPS.applyChanges : WORK_NEXT_STEPS.applyBeforePublishing,
    ]
  if (publishedVersion !== version && isApproved(work)) {
    const approval =
      review?.verdict === 'AUTO_APPROVED'
        ? WORK_NEXT_STEPS.approvedAutomatically
        : WORK_NEXT_STEPS.approvedByOperations
    return missingRightsStep
      ? ['approved', WORK_STATE_LABELS.approvedWaiting, approval, missingRightsStep]
      : ['approved', WORK_STATE_LABELS.ready, approval, WORK_NEXT_STEPS.publishWhenReady]
  }
  // A work that was published before needs no new approval.
  if (publishedVersion !== null && publishedVersion !== version)
    return missingRightsStep
      ? ['approved', WORK_STATE_LABELS.revisionWaiting, missingRightsStep]
      : ['approved', WORK_STATE_LABELS.ready, WORK_NEXT_STEPS.publishDirectly]
  if (status === 'PUBLISHED') return ['published', WORK_STATE_LABELS.published, WORK_NEXT_STEPS.keepEditing]
  if (status === 'PAUSED') return ['published', WORK_STATE_LABELS.paused, WORK_NEXT_STEPS.bringBack]
  return ['draft', WORK_STATE_LABELS.draft, WORK_NEXT_STEPS.submit]
}

/**
 * Returns a work's stage and its next step. The `state` of a published work is always "Published", even when
 * its `id` is "review" because a newer draft is in review.
 */
export function workStage(
  work: WorkStageFields,
  readiness?: ReleaseRights,
  locale: UiLocale = 'en',
): WorkStageInfo {
  const [id, state, ...next] = stageOf(work, readiness)
  const isPublished = work.status === 'PUBLISHED'
  return {
    id,
    state: phrase(isPublished ? WORK_STATE_LABELS.published : state, locale),
    next: joinSentences(...next.map(step => phrase(step, locale))),
    hidden: !isPublished,
    draftAhead: work.publishedVersion !== null && work.publishedVersion !== work.version,
  }
}

export const workStateLabel = (
  work: WorkStageFields,
  readiness?: ReleaseRights,
  locale: UiLocale = 'en',
): string => workStage(work, readiness, locale).state

const HIDDEN: Phrase = {
  en: 'Until you publish, this work does not appear on home, search or discovery.',
  ko: '공개하기 전에는 홈, 검색, 추천에 이 작품이 나오지 않아요.',
  ja: '公開するまで、この作品はホーム・検索・おすすめに表示されません。',
  'zh-Hant': '發布之前，這部作品不會出現在首頁、搜尋或推薦中。',
  'zh-Hans': '发布之前，这部作品不会出现在首页、搜索或推荐中。',
  pt: 'Até você publicar, esta obra não aparece no início, na busca nem nas recomendações.',
  es: 'Hasta que la publiques, esta obra no aparece en el inicio, la búsqueda ni las recomendaciones.',
}

export const hiddenNotice = HIDDEN.en

export const hiddenNoticeText = (locale: UiLocale = 'en'): string => phrase(HIDDEN, locale)

const OWNER_PUBLISHES: Phrase = {
  en: 'Channel owners publish this work. Save your draft, then ask an owner to publish it.',
  ko: '이 작품은 채널 소유자가 공개해요. 초안을 저장한 뒤 소유자에게 공개를 요청해 주세요.',
  ja: 'この作品を公開できるのはチャンネルのオーナーです。下書きを保存して、オーナーに公開を依頼してください。',
  'zh-Hant': '這部作品由頻道擁有者發布。請儲存草稿，再請擁有者發布。',
  'zh-Hans': '这部作品由频道所有者发布。请保存草稿，再请所有者发布。',
  pt: 'Os proprietários do canal publicam esta obra. Salve o rascunho e peça a um deles para publicar.',
  es: 'Los propietarios del canal publican esta obra. Guarda el borrador y pide a uno de ellos que lo publique.',
}

export const ownerPublishesNext = (locale: UiLocale = 'en'): string => phrase(OWNER_PUBLISHES, locale)
