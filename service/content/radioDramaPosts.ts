/*
 * Expands a list of short bilingual lines into posts for one channel. Only the texts are written
 * by hand; dates and likes are computed from a line's position. The results are still plans that
 * carry the channel's slug and no ids, so they need a further step to become posts.
 */
import type { PostPlan } from './types'

/** Posts of the radio drama's channel, newest first. */
const lines: [en: string, ko: string][] = [
  ['02:00. All clear. Somebody is humming.', '02:00. 이상 없음. 누가 콧노래를 부른다.'],
  [
    'A listener asks whether we are alone in the studio. **Good night.**',
    '스튜디오에 저희만 있는지 물으셨네요. **안녕히 주무세요.**',
  ],
  [
    'The clock in corridor B is right again. We did not repair it.',
    'B 복도 시계가 다시 맞습니다. 고친 사람은 없습니다.',
  ],
  ['Lost: one umbrella, black, slightly warm.', '분실물: 검은 우산 하나, 약간 따뜻함.'],
  ['Thank you for the flowers. We have no address.', '꽃 감사합니다. 저희는 주소가 없는데요.'],
  ['The weather: yes.', '날씨: 네.'],
  ['Please stop answering the door that is not there.', '없는 문에 대답하지 말아 주세요.'],
  [
    'Caller on line three, we can hear you. Please breathe more quietly.',
    '3번 전화 주신 분, 들립니다. 숨소리만 조금 줄여 주세요.',
  ],
  [
    'Tonight’s episode is one minute longer than what we recorded.',
    '오늘 방송은 저희가 녹음한 것보다 1분 깁니다.',
  ],
  [
    'The cleaner has asked who keeps moving the chairs. So have we.',
    '청소하시는 분이 누가 자꾸 의자를 옮기냐고 하십니다. 저희도 궁금합니다.',
  ],
  [
    'If your radio is switched off, this message is not for you.',
    '라디오를 꺼 두셨다면 이 안내는 해당되지 않습니다.',
  ],
  [
    'We have counted the stairs. We are going to count them again.',
    '계단을 세었습니다. 다시 세어 보겠습니다.',
  ],
  ['Coffee: out. Milk: out. Lights: out.', '커피 없음. 우유 없음. 불도 없음.'],
  ['To the gentleman in row four: the hall has three rows.', '넷째 줄 신사분께: 객석은 세 줄입니다.'],
  ['Good news. The lift has come back.', '좋은 소식입니다. 승강기가 돌아왔습니다.'],
  ['The lift would like to apologise.', '승강기가 사과하고 싶답니다.'],
  ['Nobody by that name works here. She says hello.', '그런 이름의 직원은 없습니다. 안부 전해 달라네요.'],
  ['Frequency check: 91.4. Pulse check: later.', '주파수 확인: 91.4. 맥박 확인: 나중에.'],
  ['We found the umbrella.', '우산을 찾았습니다.'],
  ['First broadcast tonight. What could go wrong?', '오늘 첫 방송입니다. 별일 있겠어요?'],
]

export const radioDramaPosts = lines.map(([en, ko], night): PostPlan => ({
  channel: 'static-hour',
  series: null,
  title: null,
  body: { en, ko },
  image: null,
  publishedOn: -1.1 - 3 * night,
  price: 0,
  likes: 900 + ((night * 397) % 1400),
}))
