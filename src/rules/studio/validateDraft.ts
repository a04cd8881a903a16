import type { UiLocale } from '@/copy/locales'
import type { DraftEpisode, DraftVideo, WorkMetadata } from '@/contract/workDrafts'
import { phrase, type Phrase } from '../phrase'
import { toTimestamp } from '@/contract/releaseDate'
import { isBlank } from './checklistItem'
import { DUPLICATE_EPISODE_NUMBER_MESSAGE, SECOND_TRAILER_MESSAGE } from './fieldIssueTexts'
import { isoOffsetMinutes } from './releaseTimes'

const PROBLEMS = {
  incomplete: {
    en: 'Complete the title, synopsis and content rating.',
    ko: '제목, 줄거리, 관람 등급을 모두 입력해 주세요.',
    ja: 'タイトル、あらすじ、レーティングをすべて入力してください。',
    'zh-Hant': '請填寫標題、劇情簡介和內容分級。',
    'zh-Hans': '请填写标题、剧情简介和内容分级。',
    pt: 'Preencha o título, a sinopse e a classificação indicativa.',
    es: 'Completa el título, la sinopsis y la clasificación del contenido.',
  },
  slug: {
    en: 'Use a valid lowercase slug.',
    ko: '주소는 영문 소문자, 숫자, 하이픈으로 2자 이상 입력해 주세요.',
    ja: 'アドレスは、半角の英小文字・数字・ハイフンを使って2文字以上で入力してください。',
    'zh-Hant': '請使用有效的小寫網址代稱。',
    'zh-Hans': '请使用有效的小写网址别名。',
    pt: 'Use um endereço válido em letras minúsculas.',
    es: 'Usa una dirección válida en minúsculas.',
  },
  year: {
    en: 'Enter a valid release year.',
    ko: '올바른 공개 연도를 입력해 주세요.',
    ja: '正しい公開年を入力してください。',
    'zh-Hant': '請輸入有效的上線年份。',
    'zh-Hans': '请输入有效的上线年份。',
    pt: 'Digite um ano de lançamento válido.',
    es: 'Ingresa un año de estreno válido.',
  },
  episode: {
    en: 'Each episode needs a number (0 for the trailer) and a title.',
    ko: '에피소드마다 번호(예고편은 0)와 제목을 입력해 주세요.',
    ja: '各エピソードに番号（予告編は0）とタイトルを入力してください。',
    'zh-Hant': '每一集都需要編號（預告片為 0）和標題。',
    'zh-Hans': '每一集都需要编号（预告片为 0）和标题。',
    pt: 'Cada episódio precisa de um número (0 para o trailer) e um título.',
    es: 'Cada episodio necesita un número (0 para el tráiler) y un título.',
  },
  sameNumber: DUPLICATE_EPISODE_NUMBER_MESSAGE,
  secondTrailer: SECOND_TRAILER_MESSAGE,
  video: {
    en: 'Each trailer, special or short needs a title.',
    ko: '예고편, 스페셜, Shorts마다 제목을 입력해 주세요.',
    ja: '予告編・スペシャル・ショートには、それぞれタイトルが必要です。',
    'zh-Hant': '每支預告片、特輯或短片都需要標題。',
    'zh-Hans': '每个预告片、特辑或短片都需要标题。',
    pt: 'Cada trailer, especial ou Short precisa de um título.',
    es: 'Cada tráiler, especial o Short necesita un título.',
  },
  releaseAt: {
    en: 'Release dates must include a timezone, for example 2026-09-20T12:00:00Z.',
    ko: '공개일에는 시간대가 있어야 해요. 예: 2026-09-20T12:00:00Z',
    ja: '公開日時にはタイムゾーンが必要です。例：2026-09-20T12:00:00Z',
    'zh-Hant': '上線日期必須包含時區，例如 2026-09-20T12:00:00Z。',
    'zh-Hans': '上线日期必须包含时区，例如 2026-09-20T12:00:00Z。',
    pt: 'As datas de lançamento precisam incluir o fuso horário, por exemplo 2026-09-20T12:00:00Z.',
    es: 'Las fechas de estreno deben incluir la zona horaria, por ejemplo 2026-09-20T12:00:00Z.',
  },
} satisfies Record<string, Phrase>

type CheckedDraft = Readonly<{
  metadata: Readonly<Pick<WorkMetadata, 'title' | 'slug' | 'synopsis' | 'rating' | 'year'>>
  episodes: readonly Readonly<Pick<DraftEpisode, 'number' | 'title' | 'releaseAt'>>[]
  videos: readonly Readonly<Pick<DraftVideo, 'kind' | 'title'>>[]
}>

const SLUG = /^(?=..)[a-z\d]+(?:-[a-z\d]+)*$/

const isReleaseValid = (releaseAt: string | null) =>
  releaseAt === null || (toTimestamp(releaseAt) !== null && isoOffsetMinutes(releaseAt) !== null)

function problemOf({ metadata, episodes, videos }: CheckedDraft): keyof typeof PROBLEMS | null {
  const { title, synopsis, rating, slug, year } = metadata
  if ([title, synopsis, rating].some(isBlank)) return 'incomplete'
  if (!SLUG.test(slug)) return 'slug'
  if (!Number.isInteger(year) || year < 1888 || year > 2200) return 'year' // the service's limits
  if (
    episodes.some(
      episode => !Number.isInteger(episode.number) || episode.number < 0 || isBlank(episode.title),
    )
  )
    return 'episode'
  if (new Set(episodes.map(episode => episode.number)).size < episodes.length) return 'sameNumber'
  if (videos.filter(video => video.kind === 'TRAILER').length > 1) return 'secondTrailer'
  if (videos.some(video => isBlank(video.title))) return 'video'
  return episodes.every(episode => isReleaseValid(episode.releaseAt)) ? null : 'releaseAt'
}

/** Returns the first problem to fix before the draft can be sent, as a sentence, or null if there is none. */
export function validateDraft(draft: CheckedDraft, locale: UiLocale = 'en'): string | null {
  const problem = problemOf(draft)
  return problem && phrase(PROBLEMS[problem], locale)
}
