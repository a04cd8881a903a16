/*
 * Holds sample help articles and two sample support conversations, all in English and Korean. The
 * conversations reuse an article as an automatic-style reply by its position in the list, so the
 * articles must be defined first and their order matters.
 */
import type { KnowledgeArticle, SupportCase, SupportMessage } from '@/contract/support'
import { sampleId } from './sampleId'
import type { SampleText } from './types'

interface SampleArticle extends Pick<KnowledgeArticle, 'id' | 'category'> {
  title: SampleText
  body: SampleText
}

/**
 * Each id is hashed from a fixed word such as "playback", so titles and bodies can be reworded
 * without changing it. The playback article has to stay first, because a support case below quotes
 * the body of the first entry.
 */
export const articles: readonly SampleArticle[] = [
  {
    id: sampleId('article', 'playback'),
    category: 'PLAYBACK',
    title: { en: 'A video does not start', ko: '영상이 재생되지 않아요' },
    body: {
      en: 'Check the connection, then go back and open the episode again. Your place in it is kept.',
      ko: '연결 상태를 확인한 뒤 에피소드를 다시 열어 보세요. 보던 위치는 그대로 남아 있어요.',
    },
  },
  {
    id: sampleId('article', 'rental'),
    category: 'GENERAL',
    title: { en: 'How long a rental lasts', ko: '대여 기간' },
    body: {
      en: 'You can watch a rented episode for 365 days from the day you rent it.',
      ko: '대여한 날부터 365일 동안 볼 수 있어요.',
    },
  },
]

/**
 * Category and status come from the contract type, so a value that the contract does not allow
 * fails type checking here.
 */
interface SampleCase extends Pick<SupportCase, 'category' | 'status'> {
  subject: SampleText
  /**
   * Messages stand in the order of the conversation, starting with the customer's. They have no
   * times of their own; only the first one is dated, through the hours.
   */
  messages: readonly { author: SupportMessage['author']; body: SampleText }[]
  /** How many hours ago the first message was written. */
  hours: number
}

/**
 * The KB message takes its text from the first article, so an edit there shows up here as well.
 * The empty texts are used only if the article list is empty.
 */
export const answeredSupportCases: readonly SampleCase[] = [
  {
    category: 'PLAYBACK',
    status: 'IN_PROGRESS',
    hours: 5,
    subject: { en: 'The picture stops, the sound goes on', ko: '화면은 멈추고 소리만 나와요' },
    messages: [
      {
        author: 'CUSTOMER',
        body: {
          en: 'In episode 2 of “The Last Ferry Waits” the picture stops after a minute.',
          ko: '「막배는 기다린다」 2화에서 1분쯤 지나면 화면이 멈춰요.',
        },
      },
      { author: 'KB', body: articles[0]?.body ?? { en: '', ko: '' } },
      {
        author: 'STAFF',
        body: {
          en: 'Thank you for telling us. The file was broken and is whole again since this morning. Does it play now?',
          ko: '알려 주셔서 감사해요. 파일에 문제가 있었고 오늘 아침에 고쳤어요. 이제 잘 나오나요?',
        },
      },
    ],
  },
  {
    category: 'GENERAL',
    status: 'RESOLVED',
    hours: 200,
    subject: { en: 'Will there be a second season?', ko: '시즌 2도 나오나요?' },
    messages: [
      {
        author: 'CUSTOMER',
        body: {
          en: 'My grandmother has to know how “The Last Ferry Waits” goes on.',
          ko: '할머니께서 「막배는 기다린다」 다음 이야기를 꼭 보셔야 한대요.',
        },
      },
      {
        author: 'STAFF',
        body: {
          en: 'It is being written. Follow the channel, and she will hear of it first.',
          ko: '지금 쓰고 있어요. 채널을 팔로우하시면 가장 먼저 알려 드릴게요.',
        },
      },
    ],
  },
]
