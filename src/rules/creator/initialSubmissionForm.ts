import type { Submission } from '@/contract/submissions'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { STAGE_LABELS } from '../studio/workStageTexts'
import { isSubmissionReferenceUrl } from './isSubmissionReferenceUrl'

type Episode = Submission['episodeManifest'][number]

/** The fields of a submission that the creator fills in and saves. */
export type SubmissionForm = Required<
  Pick<
    Submission,
    | 'sourceLanguage'
    | 'onBehalfOf'
    | 'rightsHolder'
    | 'episodeManifest'
    | 'title'
    | 'creatorName'
    | 'synopsis'
    | 'releaseSurface'
    | 'sourceReference'
    | 'notes'
  >
>

/** Languages that a work can be made in. Their names are the same in all locales. */
export const SOURCE_LANGUAGES = [
  { value: 'en', label: 'English' },
  { value: 'ko', label: '한국어' },
  { value: 'ja', label: '日本語' },
] as const

export const RELEASE_SURFACES = ['TBD', 'VORDA_HOSTED', 'YOUTUBE', 'HYBRID'] as const

const blankEpisode = (number: number): Episode => ({
  number,
  title: '',
  videoAssetId: null,
  subtitleAssetIds: [],
  rightsReference: '',
})

/** Returns the form's values from `submission`, or those of an empty form if it is null. */
export function initialSubmissionForm(submission: Submission | null): SubmissionForm {
  const {
    sourceLanguage = null,
    onBehalfOf = false,
    rightsHolder = '',
    episodeManifest = [blankEpisode(1)],
    title = '',
    creatorName = '',
    synopsis = '',
    releaseSurface = 'TBD',
    sourceReference = '',
    notes = '',
  } = submission ?? {}
  return {
    sourceLanguage,
    onBehalfOf,
    rightsHolder,
    /** Copied, so that changes to the form don't change the submission. */
    episodeManifest: episodeManifest.map(episode => ({
      ...episode,
      subtitleAssetIds: [...episode.subtitleAssetIds],
    })),
    title,
    creatorName,
    synopsis,
    releaseSurface,
    sourceReference,
    notes,
  }
}

/** Adds an episode with the number after the highest one, because numbers may have gaps. */
export const withNextEpisode = (episodes: readonly Episode[]): Episode[] => [
  ...episodes,
  blankEpisode(1 + Math.max(0, ...episodes.map(({ number }) => number))),
]

export const withSubtitle = (episode: Episode, assetId: string, linked: boolean): Episode => {
  const ids = episode.subtitleAssetIds
  if (!linked) return { ...episode, subtitleAssetIds: ids.filter(id => id !== assetId) }
  return ids.includes(assetId) ? episode : { ...episode, subtitleAssetIds: [...ids, assetId] }
}

/** Whether any evidence of rights is a link instead of the id of a record. */
export const hasEvidenceLink = ({ sourceReference, episodeManifest }: SubmissionForm): boolean =>
  [sourceReference, ...episodeManifest.map(episode => episode.rightsReference)].some(isSubmissionReferenceUrl)

/** Whether the submission can be edited: until it is submitted, and when changes are requested. */
export const isSubmissionEditable = (submission: Pick<Submission, 'status'> | null): boolean =>
  submission === null || submission.status === 'DRAFT' || submission.status === 'CHANGES_REQUESTED'

const STATUSES: Readonly<Record<Submission['status'], Phrase>> = {
  DRAFT: STAGE_LABELS.draft,
  SUBMITTED: {
    en: 'Submitted',
    ko: '제출됨',
    ja: '提出済み',
    'zh-Hant': '已送審',
    'zh-Hans': '已送审',
    pt: 'Enviado',
    es: 'Enviado',
  },
  IN_REVIEW: {
    en: 'In review',
    ko: '검토 중',
    ja: '審査中',
    'zh-Hant': '審核中',
    'zh-Hans': '审核中',
    pt: 'Em análise',
    es: 'En revisión',
  },
  ACCEPTED: {
    en: 'Accepted',
    ko: '접수 수락',
    ja: '受理済み',
    'zh-Hant': '已受理',
    'zh-Hans': '已受理',
    pt: 'Aceito',
    es: 'Aceptado',
  },
  CHANGES_REQUESTED: {
    en: 'Changes requested',
    ko: '수정 요청',
    ja: '修正の依頼あり',
    'zh-Hant': '需要修改',
    'zh-Hans': '需要修改',
    pt: 'Alterações solicitadas',
    es: 'Cambios solicitados',
  },
  REJECTED: {
    en: 'Rejected',
    ko: '반려됨',
    ja: '不受理',
    'zh-Hant': '已退回',
    'zh-Hans': '已退回',
    pt: 'Recusado',
    es: 'Rechazado',
  },
}

export const submissionStatusLabel = (status: Submission['status'], locale: UiLocale = 'en'): string =>
  phrase(STATUSES[status], locale)
