/*
 * Builds the sample notices, each with a title and an HTML body in English and Korean. The plans
 * hold everything but the id, which is derived from a notice's place in the list when the module
 * loads.
 */
import { sampleId } from './sampleId'
import type { SampleText } from './types'

interface SampleNotice {
  id: string
  title: SampleText
  html: SampleText
  publishedOn: number
}

const plans: Omit<SampleNotice, 'id'>[] = [
  {
    title: { en: 'Coins for every day', ko: '매일 받는 코인' },
    html: {
      en: '<p>Check in once a day and collect coins. <b>The seventh day in a row</b> brings the most.</p><ul><li>Your week stands in My coins.</li><li>Free coins are good for seven days.</li></ul><p><a href="https://vorda.example/help">Read more</a></p>',
      ko: '<p>하루에 한 번 출석하고 코인을 모으세요. <b>7일 연속 출석하는 날</b> 가장 많이 받아요.</p><ul><li>이번 주 출석은 내 코인에서 볼 수 있어요.</li><li>무료 코인은 7일 동안 쓸 수 있어요.</li></ul><p><a href="https://vorda.example/help">자세히 보기</a></p>',
    },
    publishedOn: -1,
  },
  {
    title: { en: 'Night work on our servers', ko: '야간 서버 점검' },
    html: {
      en: '<p>On Sunday between 3 and 4 AM, videos may take longer to start.</p>',
      ko: '<p>일요일 새벽 3시부터 4시까지 영상 재생이 늦어질 수 있어요.</p>',
    },
    publishedOn: -9,
  },
]

/**
 * The first notice hashes "notice/0", the second "notice/1". Inserting or moving a plan therefore
 * passes existing ids on to other notices, while appending at the end leaves them as they are.
 * Editing the texts never changes an id.
 */
export const notices = plans.map((plan, index): SampleNotice => ({
  ...plan,
  id: sampleId('notice', String(index)),
}))
