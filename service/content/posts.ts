/*
 * Turns a list of written sample posts into post records when the module loads. Each plan names
 * its channel and series by slug, and the mapping at the end replaces those slugs with ids hashed
 * from the same names that the series definitions use. Posts and series thus link up without
 * importing each other, but nothing checks that a slug exists. Texts, pictures, prices and likes
 * pass through unchanged. The finished list keeps the order of the plans, which is not strictly by
 * date.
 */
import { sampleId } from './sampleId'
import type { SamplePost } from './types'

/**
 * The three omitted ids are all computed from the names below and the English title, so a plan
 * cannot set them by hand. The remaining fields are taken from the post type itself, which means
 * that a change to that type also changes what can be written in a plan.
 */
interface Plan extends Omit<SamplePost, 'id' | 'channelId' | 'seriesId'> {
  /**
   * Slug of the channel, not its display name. It is hashed as "channel/two-umbrellas", just as a
   * series definition hashes its own channel, so both must spell it identically. A misspelt slug
   * raises no error: it yields a well-formed id that belongs to no channel. The slug is also part
   * of the post's own id, so moving a post to another channel gives it a new one.
   */
  channel: string
  /**
   * Slug of the series that the post is about, or null if it is about none, like the call for
   * letters from "lantern-row". It must equal the slug in the series definition, because both
   * sides hash "series/" followed by that slug. Unlike the channel, it has no part in the post's
   * own id, so a post can be assigned to another series and keep its links.
   */
  series: string | null
}

/**
 * Dates are fractions of days before the start of the service: -2.3 is 2 days and 7.2 hours
 * earlier. Later entries can be newer than earlier ones, as -10.4 comes after -25, so code that
 * needs posts by date has to sort them. The two posts with a price, 30 and 50 coins, carry the
 * paywall marker in both languages, and a new paid post needs it in each language too, since the
 * texts are separate strings. The image field is a path below media/, whereas pictures inside a
 * body are written with the leading /media/.
 */
const plans: Plan[] = [
  {
    channel: 'two-umbrellas',
    series: 'objection-sustained',
    title: { en: 'The scene that we cut, in full', ko: '잘라 낸 장면, 전문 공개' },
    body: {
      en: '<p>Episode four was eleven minutes too long, so one evening in the safe house had to go. You have asked for it <b>every single day</b> since.</p><p>It is the night of the burnt rice. Nobody says what they mean, and the witness turns up the radio.</p><hr data-paywall><h2>Int. safe house, kitchen, night</h2><p><i>The rice is smoking. CHA opens the window. It is raining in.</i></p><blockquote><p>“You could have said that you cannot cook.”</p><p>“You could have asked.”</p><p>“I am asking now.”</p></blockquote><p><i>A long silence. From the next room: a trot song, too loud on purpose.</i></p><p>“Then yes,” says CHA, and closes the window on his own sleeve.</p>',
      ko: '<p>4화는 11분이 길었고, 안전가옥의 하룻저녁을 통째로 덜어 내야 했습니다. 그 뒤로 <b>하루도 빠짐없이</b> 달라고 하셨죠.</p><p>밥을 태운 밤입니다. 아무도 속마음을 말하지 않고, 증인은 라디오 소리를 키웁니다.</p><hr data-paywall><h2>안전가옥 부엌, 밤</h2><p><i>밥솥에서 연기. 차 검사가 창문을 연다. 비가 들이친다.</i></p><blockquote><p>“요리 못 한다고 말하지 그랬어요.”</p><p>“물어봤으면 말했지.”</p><p>“지금 묻잖아요.”</p></blockquote><p><i>긴 침묵. 옆방에서 일부러 크게 튼 트로트.</i></p><p>“그럼, 못 해.” 차 검사가 창문을 닫다가 자기 소매를 끼운다.</p>',
    },
    image: 'series/objection-sustained/scene-3.webp',
    publishedOn: -2.3,
    price: 30,
    likes: 8412,
  },
  {
    channel: 'odd-socks',
    series: 'the-lease-says-cats',
    title: { en: 'Meet the seven', ko: '일곱 마리를 소개합니다' },
    body: {
      en: '<p>People write to us about the actors. We understand. Here are the other ones, by order of appearance and by order of who bit the sound engineer.</p><ol><li><p><b>Marmalade</b>, leading man, paid in tuna</p></li><li><p><b>Ink</b>, does her own stunts, all of them unplanned</p></li><li><p><b>Blanco</b>, afraid of the notary</p></li><li><p><b>Moth</b>, asleep in every single shot</p></li><li><p><b>Toast</b>, has an agent</p></li><li><p><b>Nameless</b>, see episode two</p></li><li><p><b>Biscuit</b>, not in the contract</p></li></ol><p>All of them have homes, and three of them now live with the crew.</p>',
      ko: '<p>배우들 소식을 많이 물어봐 주시는데요, 이해합니다. 오늘은 다른 배우들입니다. 등장 순서이자 음향 기사님을 문 순서입니다.</p><ol><li><p><b>마멀레이드</b>, 주연, 출연료는 참치</p></li><li><p><b>먹물</b>, 대역 없이 연기함, 전부 계획에 없던 것</p></li><li><p><b>블랑코</b>, 공증인을 무서워함</p></li><li><p><b>나방</b>, 모든 장면에서 자는 중</p></li><li><p><b>토스트</b>, 소속사 있음</p></li><li><p><b>이름 없음</b>, 2화 참고</p></li><li><p><b>비스킷</b>, 계약서에 없음</p></li></ol><p>모두 집이 있고, 셋은 지금 스태프와 삽니다.</p>',
    },
    image: 'series/the-lease-says-cats/hero.webp',
    publishedOn: -3.2,
    price: 0,
    likes: 12_903,
  },
  {
    channel: 'moonwell',
    series: 'the-queens-taster',
    title: { en: 'What the twelve dishes really are', ko: '열두 첩, 진짜 음식 이야기' },
    body: {
      en: '<p>Sit down, eat something. Nothing on So-ok’s table is made of plastic: our cook rises at three and swears until noon.</p><h3>Three that you can make at home</h3><ul><li><p><b>Mung-bean jelly in three colours</b>: patience, a wet knife, more patience</p></li><li><p><b>Persimmon rolls</b>: walnuts in the middle, frost outside</p></li><li><p><b>Pine-nut porridge</b>: stir in one direction only. Nobody knows why. Do not test it.</p></li></ul><figure data-layout="slides"><img src="/media/series/the-queens-taster/scene-2.webp" alt="The table"><img src="/media/series/the-queens-taster/scene-4.webp" alt="The table from above"><figcaption>Six bowls are gold. Look at the seventh.</figcaption></figure>',
      ko: '<p>앉아서 뭐라도 들게나. 소옥의 상에는 모형이 하나도 없다네. 숙수가 세 시에 일어나 정오까지 투덜거리며 차린 것일세.</p><h3>집에서 해 볼 만한 세 가지</h3><ul><li><p><b>삼색 청포묵</b>: 인내심, 젖은 칼, 다시 인내심</p></li><li><p><b>곶감말이</b>: 속에는 호두, 겉에는 하얀 분</p></li><li><p><b>잣죽</b>: 한 방향으로만 저을 것. 이유는 아무도 모르니 시험하지 말게.</p></li></ul><figure data-layout="slides"><img src="/media/series/the-queens-taster/scene-2.webp" alt="상차림"><img src="/media/series/the-queens-taster/scene-4.webp" alt="위에서 본 상차림"><figcaption>여섯 그릇은 금빛. 일곱 번째를 보게.</figcaption></figure>',
    },
    image: 'series/the-queens-taster/scene-2.webp',
    publishedOn: -4.1,
    price: 0,
    likes: 6127,
  },
  {
    channel: 'salt-and-iron',
    series: 'sixteen-locks',
    title: { en: 'About the missing date', ko: '날짜가 없는 회차에 대하여' },
    body: {
      en: '<p>The last three episodes have no date. One lock does not open yet. We will not force it.</p><p>You will hear a click.</p>',
      ko: '<p>마지막 세 편은 날짜가 없다. 자물쇠 하나가 아직 열리지 않는다. 억지로 열지 않겠다.</p><p>딸깍 소리가 날 것이다.</p>',
    },
    image: null,
    publishedOn: -5.4,
    price: 0,
    likes: 9870,
  },
  {
    channel: 'lantern-row',
    series: 'the-last-ferry-waits',
    title: { en: 'The pier is real, and it is tired', ko: '그 부두는 진짜이고, 조금 지쳤습니다' },
    body: {
      en: '<p>So many of you went to look for the pier that the village has put up a sign. It says: <i>The ferry leaves on time.</i></p><p>If you go, please buy the dried squid from the lady by the ticket window. She lent us her umbrella for nineteen nights and never asked for it back.</p>',
      ko: '<p>부두를 찾아가신 분이 많아 마을에 팻말이 생겼습니다. 이렇게 적혀 있어요. <i>배는 정시에 떠납니다.</i></p><p>혹시 가시거든 매표소 옆 할머니께 마른오징어를 사 주세요. 열아홉 밤 동안 우산을 빌려주시고 한 번도 돌려 달라고 하지 않으셨습니다.</p>',
    },
    image: 'series/the-last-ferry-waits/hero.webp',
    publishedOn: -6.8,
    price: 0,
    likes: 7344,
  },
  {
    channel: 'ninth-floor',
    series: 'please-find-attached',
    title: { en: 'Re: Re: Re: Fwd: Season two?', ko: '회신: 회신: 회신: 전달: 시즌 2 문의' },
    body: {
      en: '<p>Dear viewers,</p><p>thank you for your 18,204 e-mails on the matter. Your request has been forwarded to the department in charge, which is on holiday, and which is one person.</p><p>An answer may be expected within three to five working weeks.</p><p>Kind regards,<br>the Ninth Floor</p>',
      ko: '<p>시청자 여러분께</p><p>본 건에 관한 메일 18,204통 잘 받았습니다. 담당 부서에 전달하였으며, 해당 부서는 현재 휴가 중이고, 한 명입니다.</p><p>영업일 기준 3~5주 내로 회신드리겠습니다.</p><p>감사합니다.<br>구층 드림</p>',
    },
    image: null,
    publishedOn: -8,
    price: 0,
    likes: 5561,
  },
  {
    channel: 'two-umbrellas',
    series: 'second-pour',
    title: { en: 'Ji-hun’s recipe, exactly as he would write it', ko: '지훈의 레시피, 본인 말투 그대로' },
    body: {
      en: '<ul><li><p>15 grams. Weigh them.</p></li><li><p>Water at 92 degrees. Not “hot”.</p></li><li><p>A little water first. Wait thirty seconds. Do not talk.</p></li><li><p>Then slowly, in circles.</p></li><li><p>If somebody is standing next to you, make two.</p></li></ul>',
      ko: '<ul><li><p>15그램. 저울로 잴 것.</p></li><li><p>물은 92도. ‘뜨거운 물’이 아님.</p></li><li><p>물 조금 붓고 30초 기다릴 것. 말하지 말 것.</p></li><li><p>그다음 천천히, 원을 그리며.</p></li><li><p>옆에 누가 서 있으면 두 잔 내릴 것.</p></li></ul>',
    },
    image: 'series/second-pour/scene-4.webp',
    publishedOn: -9.5,
    price: 0,
    likes: 14_280,
  },
  {
    channel: 'after-bell',
    series: 'window-seat-row-nine',
    title: { en: 'We found the desk', ko: '그 책상을 찾았어요' },
    body: {
      en: '<p>The real one! In the store-room of our old school, under a broken vaulting horse. Somebody had scratched a question into it in 1999, and that is how all this began.</p><p>We are not telling you what the question was. But we did answer it. <s>In pen.</s> In pencil, sorry, Mr Kwon.</p>',
      ko: '<p>진짜 그 책상이요! 모교 창고에, 부서진 뜀틀 밑에 있었어요. 1999년에 누가 질문을 새겨 놨고, 이 이야기는 거기서 시작됐습니다.</p><p>무슨 질문이었는지는 비밀이에요. 답은 썼습니다. <s>볼펜으로</s> 연필로요. 죄송해요, 권 선생님.</p>',
    },
    image: 'series/window-seat-row-nine/scene-3.webp',
    publishedOn: -11.2,
    price: 0,
    likes: 6809,
  },
  {
    channel: 'static-hour',
    series: 'floor-minus-four',
    title: { en: 'A note on the lift', ko: '승강기에 대한 안내' },
    body: {
      en: '<p>Several listeners report that the lift in their building has stopped at a floor that it does not have.</p><p>This is not part of the programme.</p><p>And now, the weather.</p>',
      ko: '<p>건물에 없는 층에 승강기가 섰다는 제보가 몇 건 들어왔습니다.</p><p>저희 프로그램과는 관계가 없습니다.</p><p>이어서 날씨입니다.</p>',
    },
    image: 'series/floor-minus-four/scene-2.webp',
    publishedOn: -12.9,
    price: 0,
    likes: 10_415,
  },
  {
    channel: 'moonwell',
    series: 'the-fox-keeps-the-inn',
    title: { en: 'The tale that the inn-keeper will not tell', ko: '주모가 하지 않는 이야기' },
    body: {
      en: '<p>There were ten tails once. She never speaks of it, so we shall, quietly, while she is down at the well.</p><hr data-paywall><h2>The tenth tail</h2><p>A long time before the inn, a fox lived on this mountain who wanted nothing from anybody. One winter a boy lost his way. He did not scream when he saw her. He said: “You must be cold.”</p><p>He had half a blanket. He gave her the larger half.</p><blockquote><p>“What do I owe you?” asked the fox, for foxes hate a debt.</p><p>“Nothing,” said the boy. “I would rather forget that I was afraid.”</p></blockquote><p>So she took his fear, and it weighed as much as a tail. She has been taking things ever since. And he, naturally, forgot her as well.</p>',
      ko: '<p>꼬리가 열이던 때가 있었다네. 주모는 입도 뻥긋 안 하니 우리가 하지. 우물에 물 길으러 간 사이에, 조용히.</p><hr data-paywall><h2>열 번째 꼬리</h2><p>주막이 서기 한참 전, 이 산에는 누구에게도 바라는 것 없는 여우가 살았네. 어느 겨울 길 잃은 사내아이가 왔지. 아이는 여우를 보고도 소리치지 않았어. “춥겠다.” 그렇게 말했다네.</p><p>아이에게는 담요가 반쪽 있었네. 그중 큰 쪽을 떼어 주었지.</p><blockquote><p>“무엇으로 갚을까.” 여우가 물었네. 여우는 빚을 싫어하거든.</p><p>“됐어. 무서웠던 거나 잊었으면 좋겠다.”</p></blockquote><p>그래서 여우는 아이의 무서움을 가져갔고, 그 값이 꼭 꼬리 하나였다네. 그때부터 여우는 남의 것을 받아 왔지. 아이는, 당연히, 여우도 잊었고.</p>',
    },
    image: 'series/the-fox-keeps-the-inn/hero.webp',
    publishedOn: -14.6,
    price: 50,
    likes: 7730,
  },
  {
    channel: 'odd-socks',
    series: 'three-grandmothers-one-scooter',
    title: { en: 'No, you cannot order an onion', ko: '양파 주문은 안 됩니다' },
    body: {
      en: '<p>The telephone number in episode two belongs to a real person. Her name is Mrs Byun, she is very patient, and she has now sold eleven onions.</p><p>Please stop. She is thinking of buying a scooter.</p>',
      ko: '<p>2화에 나온 전화번호는 실제 번호입니다. 변 여사님은 참을성이 많으시고, 양파를 벌써 열한 개 파셨습니다.</p><p>그만 전화해 주세요. 스쿠터를 알아보고 계십니다.</p>',
    },
    image: 'series/three-grandmothers-one-scooter/scene-1.webp',
    publishedOn: -18.3,
    price: 0,
    likes: 16_022,
  },
  {
    channel: 'lantern-row',
    series: null,
    title: { en: 'We are looking for letters', ko: '편지를 찾습니다' },
    body: {
      en: '<p>Not for a script. We would like to read one evening’s worth of letters that were written and never sent, out loud, in a small room, and then burn them or give them back, as you wish.</p><p>Write to us at the address on our page. You do not have to sign.</p>',
      ko: '<p>대본에 쓰려는 게 아닙니다. 쓰고 부치지 못한 편지들을 작은 방에서 하룻저녁 소리 내어 읽고, 원하시는 대로 태우거나 돌려드리려 합니다.</p><p>채널에 적힌 주소로 보내 주세요. 이름은 안 쓰셔도 됩니다.</p>',
    },
    image: null,
    publishedOn: -21.7,
    price: 0,
    likes: 4918,
  },
  {
    channel: 'two-umbrellas',
    series: 'low-tide-high-tide',
    title: { en: 'How to hold your breath for a scene', ko: '한 장면만큼 숨 참는 법' },
    body: {
      en: '<p>Our lead trained for five months with the women of one village. They taught her to dive, to whistle and to lose at cards.</p><p>“On the first day I lasted nineteen seconds,” she says. “On the last day they stopped counting and started gossiping. That is when I knew.”</p><figure data-width="75"><img src="/media/series/low-tide-high-tide/scene-2.webp" alt="A diver below the surface"><figcaption>Day 143</figcaption></figure>',
      ko: '<p>주연 배우는 다섯 달 동안 한 마을 해녀분들께 배웠습니다. 물질과 숨비소리와 화투에서 지는 법을요.</p><p>“첫날은 19초였어요. 마지막 날엔 다들 초를 안 재고 수다를 떠시더라고요. 그때 됐구나 했죠.”</p><figure data-width="75"><img src="/media/series/low-tide-high-tide/scene-2.webp" alt="물속의 해녀"><figcaption>143일째</figcaption></figure>',
    },
    image: 'series/low-tide-high-tide/hero.webp',
    publishedOn: -25,
    price: 0,
    likes: 9156,
  },
  {
    channel: 'ninth-floor',
    series: 'rival-desk',
    title: { en: 'Minutes of the vote on the armrest', ko: '팔걸이 투표 회의록' },
    body: {
      en: '<p>Present: 41,870 viewers. Apologies: none were offered.</p><ul><li><p>The armrest belongs to seat 4C: <b>38 per cent</b></p></li><li><p>The armrest belongs to seat 4D: <b>37 per cent</b></p></li><li><p>“They should just hold hands”: <b>25 per cent</b></p></li></ul><p>The motion is adjourned until episode nine.</p>',
      ko: '<p>참석: 시청자 41,870명. 사과: 없었음.</p><ul><li><p>팔걸이는 4C석의 것이다: <b>38%</b></p></li><li><p>팔걸이는 4D석의 것이다: <b>37%</b></p></li><li><p>“그냥 손을 잡아라”: <b>25%</b></p></li></ul><p>안건은 9화까지 보류함.</p>',
    },
    image: 'series/rival-desk/hero.webp',
    publishedOn: -10.4,
    price: 0,
    likes: 8233,
  },
  {
    channel: 'static-hour',
    series: 'light-delay',
    title: { en: 'Transmission 19:02', ko: '19시 2분의 송신' },
    body: {
      en: '<p>We filmed both halves on the same evening, in two studios, with a real delay of thirteen minutes on the line. The actors did not meet until the wrap party.</p><p>They were both early.</p>',
      ko: '<p>두 배우는 같은 날 저녁 서로 다른 스튜디오에서, 실제로 13분 늦게 도착하는 목소리를 들으며 연기했습니다. 처음 만난 건 종방연이었습니다.</p><p>둘 다 일찍 왔습니다.</p>',
    },
    image: 'series/light-delay/hero.webp',
    publishedOn: -8.8,
    price: 0,
    likes: 11_764,
  },
  {
    channel: 'salt-and-iron',
    series: 'cold-harbour',
    title: { en: 'Five weeks', ko: '5주' },
    body: {
      en: '<p>The sea froze on the second day of filming. The forecast had said it would not. We wrote the ice into the story. The insurers wrote to us.</p>',
      ko: '<p>촬영 둘째 날 바다가 얼었다. 예보에는 없었다. 우리는 얼음을 대본에 썼고, 보험사는 우리에게 편지를 썼다.</p>',
    },
    image: 'series/cold-harbour/scene-1.webp',
    publishedOn: -30.5,
    price: 0,
    likes: 5208,
  },
]

/**
 * Destructuring takes the two slugs out of the plan, so the finished post carries ids and no
 * leftover names. The post's id hashes the channel and the English title, for example
 * "post/odd-socks/Meet the seven". Correcting even one letter of that title gives the post a new
 * id, and links to the old one stop matching; the Korean title, the body and the place in the list
 * can change freely. Two posts of one channel must not share an English title, or they would share
 * an id. The null check keeps a post without a series from getting an id hashed from no slug.
 */
export const posts = plans.map(({ channel, series, ...rest }): SamplePost => ({
  id: sampleId('post', channel, rest.title.en),
  channelId: sampleId('channel', channel),
  seriesId: series === null ? null : sampleId('series', series),
  ...rest,
}))
