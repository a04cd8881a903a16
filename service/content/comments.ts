import { sampleId } from './sampleId'
import type { SampleComment } from './types'

type Language = SampleComment['language']
type CommentFlags = Partial<Pick<SampleComment, 'spoiler' | 'byChannel' | 'heart' | 'thanks'>> & {
  at?: number
}
type CommentRow = [
  author: string,
  language: Language,
  text: string,
  minutesAgo: number,
  likes: number,
  marks?: CommentFlags,
]

const HOUR = 60
const DAY = 24 * HOUR

const ep = (series: string, number: number) => sampleId('episode', series, number)
const short = (series: string, scene: number) => sampleId('short', series, scene)
const post = (channel: string, title: string) => sampleId('post', channel, title)

/** The comments under each episode, short or post, with their replies. */
const threads: [on: string, threads: { first: CommentRow; replies?: CommentRow[] }[]][] = [
  [
    post('lantern-row', 'One of the forty-one letters'),
    [
      {
        first: [
          '귤까는시간',
          'ko',
          '목요일마다 그렇게 정한다… 저 지금 버스인데 어떡해요',
          9 * HOUR,
          734,
          { heart: true },
        ],
        replies: [
          ['등불골목', 'ko', '내리실 정류장 놓치지 마세요.', 8 * HOUR, 512, { byChannel: true }],
          ['hanbada', 'ko', '놓쳤어요', 7 * HOUR, 388],
        ],
      },
      { first: ['Tomás R.', 'es', 'Esperaba el autobús. ESPERABA EL AUTOBÚS.', 20 * HOUR, 291] },
      { first: ['wren_ashby', 'en', 'I went back to episode one. The tangerine is there.', 26 * HOUR, 640] },
    ],
  ],
  [
    ep('objection-sustained', 1),
    [
      {
        first: [
          'yeonwoo_0314',
          'ko',
          '속기사님이 “윙크… 로 적을까요?” 하는 표정 지은 거 나만 봤나ㅋㅋㅋㅋㅋ',
          3 * HOUR,
          2841,
          { at: 17, heart: true },
        ],
        replies: [
          ['민트초코검사', 'ko', '그분 스핀오프 주세요 진심', 170, 612],
          [
            '우산 두 개',
            'ko',
            '속기사 역 배우님께 전해 드렸더니 지금 웃다가 우셨어요.',
            150,
            1904,
            { byChannel: true },
          ],
          ['dalnim', 'ko', '공식이 댓글을 달았다… 오늘 잠 다 잤다', 141, 233],
        ],
      },
      {
        first: [
          'marisol.v',
          'es',
          'Nueve años sin perder y lo derrota un guiño. Igual, señor fiscal, igual.',
          5 * HOUR,
          1320,
          { at: 18 },
        ],
      },
      {
        first: [
          'Nell Okafor',
          'en',
          'The way he adjusts his tie AFTER the verdict. Sir, the case is closed. Your collar was fine.',
          8 * HOUR,
          987,
          { at: 24 },
        ],
        replies: [
          ['tofu_in_court', 'en', 'that tie was load-bearing', 7 * HOUR, 402],
          ['Nell Okafor', 'en', 'it was the only thing holding him together', 7 * HOUR, 365],
        ],
      },
      { first: ['さくら餅', 'ja', '法廷ドラマだと思って再生したら恋が始まった。異議なし。', 11 * HOUR, 744] },
      {
        first: [
          'Bia Furtado',
          'pt',
          'Eu: vou ver só o primeiro. Também eu: já pedi café pra virar a noite.',
          DAY,
          521,
        ],
      },
      {
        first: [
          '문과출신변호사',
          'ko',
          '현직입니다. 저렇게 하면 혼납니다. 그래도 계속 보겠습니다.',
          1.2 * DAY,
          3107,
          { thanks: 50 },
        ],
      },
      {
        first: [
          'kit.h',
          'en',
          'Episode 6 people, please stop writing “enjoy the safe house while it lasts” under this one. Some of us are new here.',
          2 * DAY,
          690,
          { spoiler: true },
        ],
      },
      { first: ['小雨', 'zh', '七岁的年龄差，九年的不败记录，一个眨眼就结束了。', 3 * DAY, 388] },
    ],
  ],
  [
    ep('objection-sustained', 5),
    [
      {
        first: [
          '할머니최고',
          'ko',
          '증인 할머니가 화투패 밑장 빼는 손놀림 = 이 드라마 최고의 액션신',
          6 * HOUR,
          1566,
          { at: 12, heart: true },
        ],
      },
      {
        first: [
          'Joss',
          'en',
          'She KNOWS. Look at her face when they both reach for the same dish towel. She has known since the stairs.',
          9 * HOUR,
          874,
          { at: 21, spoiler: true },
        ],
        replies: [['ro_ro', 'en', 'eighty-one years old and running this entire ship', 8 * HOUR, 291]],
      },
      { first: ['Camila R.', 'es', 'Quiero una abuela así en mi vida y en mi equipo legal.', DAY, 402] },
    ],
  ],
  [
    ep('the-queens-taster', 1),
    [
      {
        first: [
          '수라간막내',
          'ko',
          '수저는 멀쩡한데 숙수 얼굴이 하얘지는 컷… 대사 한 줄 없이 소름',
          2 * HOUR,
          4210,
          { at: 9, heart: true },
        ],
        replies: [
          ['은수저', 'ko', '제 얘기인가요', 110, 1822],
          ['수라간막내', 'ko', '닉네임ㅋㅋㅋㅋㅋ', 104, 310],
        ],
      },
      {
        first: [
          'Priya S',
          'en',
          'She salted the tea and kept a straight face. I salted mine to see if I could. I could not.',
          7 * HOUR,
          1204,
          { at: 26 },
        ],
      },
      {
        first: [
          'mochi.mochi',
          'ja',
          '護衛の人が黙って同じお茶を飲むところ、好きが限界を超えました。',
          10 * HOUR,
          1433,
          { at: 28 },
        ],
      },
      {
        first: ['Theo', 'en', 'Historical question: would the silver actually have worked?', DAY, 256],
        replies: [
          [
            '달우물',
            'en',
            'Only against some poisons, and only the careless kind. That is rather the point of our story. Sleep well.',
            22 * HOUR,
            1190,
            { byChannel: true },
          ],
          ['Theo', 'en', 'I did not sleep well', 21 * HOUR, 877],
        ],
      },
      {
        first: [
          '연못의잉어',
          'ko',
          '왕비마마 눈빛 보면 이미 다 아시는 것 같은데… 저만 그래요?',
          1.5 * DAY,
          918,
          { spoiler: true },
        ],
      },
      {
        first: [
          'Luana Prado',
          'pt',
          'A fotografia desse episódio parece pintura. Pausei umas seis vezes.',
          2 * DAY,
          640,
          { thanks: 30 },
        ],
      },
      { first: ['阿阮', 'zh', '月窗那个镜头可以直接挂在墙上。', 2.5 * DAY, 573, { at: 3 }] },
    ],
  ],
  [
    ep('sixteen-locks', 1),
    [
      {
        first: [
          '열쇠는어디에',
          'ko',
          '11초 직접 세어 봤습니다. 진짜 11초입니다. 제작진 미쳤나 봐요(칭찬)',
          4 * HOUR,
          3380,
          { at: 11, heart: true },
        ],
        replies: [
          ['강동구주민', 'ko', '저는 방금 현관문 확인하고 왔습니다', 3 * HOUR, 2045],
          ['소금과 쇠', 'ko', '한 번에 갔다. 열두 번째 시도였다.', 3 * HOUR, 2410, { byChannel: true }],
        ],
      },
      {
        first: [
          'Marcus T.',
          'en',
          'No stunt music, no slow motion. Just a click. Best heist opening I have seen this year.',
          9 * HOUR,
          1512,
          { at: 14 },
        ],
      },
      { first: ['ximena_p', 'es', 'No roba nada y aun así les quita todo. Qué buena idea.', 16 * HOUR, 803] },
      { first: ['Ana Clara', 'pt', 'Ela deixa a porta aberta e eu que não durmo.', DAY, 466] },
      {
        first: [
          'ghost_of_row_f',
          'en',
          'Forty episodes. I told my family I have a work thing.',
          3 * DAY,
          1188,
        ],
      },
      { first: ['ながれ', 'ja', '何も盗まない泥棒。それだけで最後まで見ると決めた。', 4 * DAY, 391] },
    ],
  ],
  [
    ep('sixteen-locks', 14),
    [
      {
        first: [
          '국밥한그릇',
          'ko',
          '열쇠가 자기 집 문에 맞는 순간 문 형사 숨 멈추는 소리까지 들렸어요',
          5 * HOUR,
          1920,
          { at: 30, spoiler: true },
        ],
        replies: [['열쇠는어디에', 'ko', '그 정적… 저도 같이 숨 참음', 4 * HOUR, 355, { spoiler: true }]],
      },
      {
        first: [
          'Dee',
          'en',
          'So she has been INSIDE his flat? And did the washing-up?? I have questions, and none of them are police questions.',
          13 * HOUR,
          1077,
          { spoiler: true },
        ],
      },
    ],
  ],
  [
    ep('second-pour', 2),
    [
      {
        first: [
          '서촌길고양이',
          'ko',
          '“아무도 만지지 마세요” 하고 30초 동안 둘이 눈 마주치는 거 반칙 아닌가요',
          2 * HOUR,
          2654,
          { at: 15, heart: true },
        ],
        replies: [
          ['원두볶는사람', 'ko', '카페 합니다. 내일부터 손님들이랑 눈 못 마주칠 듯', 100, 1340],
          ['Hazel', 'en', 'I used a translator for this comment and it was worth it', 88, 204],
        ],
      },
      {
        first: [
          'Ines M',
          'pt',
          'Fui fazer café no coador e fiquei esperando os 30 segundos olhando pra parede. Sozinha. Triste.',
          8 * HOUR,
          930,
        ],
      },
      {
        first: [
          'robin_ok',
          'en',
          'A grumpy man who remembers exactly how everybody takes their coffee is not grumpy. I have him figured out.',
          12 * HOUR,
          1412,
          { at: 22 },
        ],
      },
      { first: ['ましろ', 'ja', '静かなのに、うるさいくらい好きが伝わってくる回。', DAY, 688] },
      {
        first: [
          'Teo Álvarez',
          'es',
          '¿Alguien sabe qué molinillo usan? Pregunto por un amigo que soy yo.',
          1.4 * DAY,
          355,
        ],
      },
      {
        first: [
          'gaon',
          'ko',
          '10화까지 보고 다시 온 사람… 여기서 이미 주문 안 받고 커피 내리고 있었음',
          2 * DAY,
          1033,
          { spoiler: true, at: 8 },
        ],
      },
    ],
  ],
  [
    ep('second-pour', 7),
    [
      {
        first: [
          '정전기념일',
          'ko',
          '불 꺼지고 그라인더 소리만 나는 거… 이어폰 끼고 보세요 제발',
          7 * HOUR,
          1490,
          { at: 6 },
        ],
      },
      {
        first: [
          'Wren',
          'en',
          '“It takes two hands.” They have four. They used two. One each. I am fine.',
          18 * HOUR,
          2033,
          { at: 13, spoiler: true, heart: true },
        ],
      },
    ],
  ],
  [
    ep('borrowed-wedding', 1),
    [
      {
        first: [
          '하객3번',
          'ko',
          '예복이 딱 맞을 때 엄마 표정ㅋㅋㅋㅋ 사위로 이미 확정',
          6 * HOUR,
          2219,
          { at: 19 },
        ],
      },
      {
        first: [
          'Gwen P.',
          'en',
          'As a wedding planner: the groom is late, the florist is early, the suit fits. I have had worse Saturdays.',
          15 * HOUR,
          1875,
          { heart: true },
        ],
        replies: [
          ['Tomás', 'en', 'please tell us about the worse Saturdays', 14 * HOUR, 940],
          ['Gwen P.', 'en', 'There was a swan.', 14 * HOUR, 2760],
        ],
      },
      { first: ['ももこ', 'ja', '花屋さん、花より先に視線を届けてるんですが。', DAY, 512, { at: 25 }] },
      {
        first: [
          'Lucía',
          'es',
          'El contrato en la servilleta. LA SERVILLETA. Artículo dos borroso. Ya sé cómo acaba y quiero verlo igual.',
          2 * DAY,
          866,
          { spoiler: true },
        ],
      },
    ],
  ],
  [
    ep('the-last-ferry-waits', 1),
    [
      {
        first: [
          '통영사람',
          'ko',
          '섬에서 자랐습니다. 저런 선장님 진짜 계셨어요. 우리는 이유를 안 물었어요.',
          9 * HOUR,
          3544,
          { heart: true, thanks: 100 },
        ],
        replies: [
          [
            '등불골목',
            'ko',
            '작가가 이 댓글을 인쇄해서 책상에 붙였습니다.',
            8 * HOUR,
            2188,
            { byChannel: true },
          ],
          ['Sora', 'ko', '아 눈물…', 7 * HOUR, 140],
        ],
      },
      {
        first: [
          'Callum',
          'en',
          'Nine minutes does not sound long until you see him not looking at his watch.',
          20 * HOUR,
          1266,
          { at: 22 },
        ],
      },
      {
        first: [
          'Renata Lins',
          'pt',
          'O barulho da chuva no cais. Deixei tocando enquanto trabalhava.',
          1.3 * DAY,
          410,
          { at: 4 },
        ],
      },
      { first: ['海辺のK', 'ja', '待っているのは船じゃなくて彼のほう。', 3 * DAY, 733] },
    ],
  ],
  [
    ep('low-tide-high-tide', 1),
    [
      {
        first: [
          '제주바람',
          'ko',
          '숨비소리 나오는 순간 할머니 생각나서 한참 멈춰 놨어요',
          5 * HOUR,
          2670,
          { at: 20, heart: true },
        ],
      },
      {
        first: [
          'Freya',
          'en',
          'Fifteen years of silence and her first words are “you are standing on my net”. Iconic.',
          14 * HOUR,
          1340,
          { at: 31 },
        ],
      },
      { first: ['潮汐表', 'zh', '她憋气三分钟，我也跟着憋，失败了。', 2 * DAY, 289] },
    ],
  ],
  [
    ep('the-fox-keeps-the-inn', 1),
    [
      {
        first: [
          '고갯마루',
          'ko',
          '창호지 그림자 다시 보세요… 꼬리 몇 개인지',
          4 * HOUR,
          3021,
          { at: 12, spoiler: true },
        ],
        replies: [['산딸기', 'ko', '하나 둘 셋… 아', 3 * HOUR, 1477, { spoiler: true }]],
      },
      {
        first: [
          'Odile',
          'en',
          'I would pay her with the memory of every password I ever had to reset.',
          11 * HOUR,
          1988,
          { heart: true },
        ],
      },
      {
        first: ['Rafa Nunes', 'pt', 'Sopa fervendo há uma semana e eu com fome às duas da manhã.', DAY, 377],
      },
    ],
  ],
  [
    ep('the-lease-says-cats', 3),
    [
      {
        first: [
          '캔따개',
          'ko',
          '공증인 아저씨 재채기할 때마다 고양이들이 한 발씩 다가가는 거ㅋㅋㅋㅋ',
          3 * HOUR,
          1822,
          { at: 14 },
        ],
      },
      {
        first: [
          'Bex',
          'en',
          'Counted six in the background at the end. Please tell me this is a mistake.',
          7 * HOUR,
          944,
          { at: 27, spoiler: true },
        ],
        replies: [
          [
            'Odd Socks Club',
            'en',
            'We never make mistakes. We make episode five.',
            6 * HOUR,
            2105,
            { byChannel: true },
          ],
        ],
      },
      { first: ['ねこまんま', 'ja', '黒猫の名前が最後まで決まらないの、うちと同じ。', DAY, 530] },
    ],
  ],
  [
    ep('three-grandmothers-one-scooter', 6),
    [
      {
        first: [
          '손녀딸',
          'ko',
          '우리 할머니 이거 보시고 헬멧 알아보시는 중입니다. 말려 주세요.',
          8 * HOUR,
          4102,
          { heart: true },
        ],
      },
      { first: ['Iker', 'es', '27 km/h y más estilo que toda la Fórmula 1.', DAY, 1211, { at: 16 }] },
    ],
  ],
  [
    ep('floor-minus-four', 1),
    [
      {
        first: [
          '야간근무중',
          'ko',
          '병원에서 야근하며 보는 중… 방금 승강기가 혼자 내려갔습니다',
          2 * HOUR,
          2988,
          { at: 7 },
        ],
        replies: [['주간근무자', 'ko', '계단으로 가세요', 110, 1904]],
      },
      {
        first: [
          'Sasha',
          'en',
          'The button does not light up red. It blinks. Like an eye. Watch it again. Or don’t.',
          10 * HOUR,
          766,
          { at: 21, spoiler: true },
        ],
      },
    ],
  ],
  [
    ep('window-seat-row-nine', 1),
    [
      {
        first: [
          '99학번',
          'ko',
          '1999년에 저 자리에 앉았던 사람입니다. 책상에 이름 쓴 거 죄송합니다 선생님',
          6 * HOUR,
          3377,
          { heart: true },
        ],
      },
      {
        first: [
          'Jun',
          'en',
          'He wrote “no” to “is anybody there”. That is such a seventeen-year-old thing to do.',
          17 * HOUR,
          1450,
          { at: 18 },
        ],
      },
      {
        first: [
          'Paula G',
          'es',
          'La luz de las cinco de la tarde en esa aula me devolvió a 2008.',
          2 * DAY,
          602,
          { at: 2 },
        ],
      },
    ],
  ],
  [
    ep('light-delay', 1),
    [
      {
        first: [
          'Ada M.',
          'en',
          'Watched this with my husband, who is on a ship. We pressed play at the same time. His connection was eleven seconds late.',
          1.1 * DAY,
          5120,
          { heart: true, thanks: 100 },
        ],
        replies: [
          [
            '지직거리는 시간',
            'en',
            'Signal received. We are keeping this one.',
            1 * DAY,
            2660,
            { byChannel: true },
          ],
        ],
      },
      {
        first: [
          '화성거주자',
          'ko',
          '19시 15분에 혼자 웃는 얼굴이 제일 슬펐다',
          3 * DAY,
          1308,
          { at: 33, spoiler: true },
        ],
      },
    ],
  ],
  [
    ep('rival-desk', 3),
    [
      {
        first: [
          'KTX8호차',
          'ko',
          '팔걸이 하나로 이렇게 긴장할 일인가. 네, 그럴 일입니다.',
          4 * HOUR,
          1377,
          { at: 10 },
        ],
      },
      {
        first: [
          'Ottilie',
          'en',
          'She typed “truce?” and deleted it. He saw. He SAW.',
          9 * HOUR,
          1105,
          { at: 23, heart: true },
        ],
        replies: [
          ['deskmate', 'en', 'nine per cent battery and he used it to look at her reflection', 8 * HOUR, 962],
        ],
      },
      {
        first: [
          'Nico',
          'es',
          'Mi jefa acaba de compartir este capítulo en el grupo del trabajo. Estoy sudando.',
          1.2 * DAY,
          740,
        ],
      },
    ],
  ],
  [
    ep('the-third-bell', 2),
    [
      {
        first: [
          '참새구이금지',
          'ko',
          '“너도냐?” 한마디로 장르가 바뀌었다',
          2 * DAY,
          2088,
          { at: 29, spoiler: true },
        ],
      },
      {
        first: [
          'Imogen',
          'en',
          'Forty-four mornings and she still says sorry to the broken bowl.',
          3 * DAY,
          1214,
          { at: 4, heart: true },
        ],
      },
      {
        first: [
          'つきみ',
          'ja',
          '屋根の上で瓜を食べる回まで、どうか耐えて。',
          5 * DAY,
          467,
          { spoiler: true },
        ],
      },
    ],
  ],
  [
    ep('please-find-attached', 1),
    [
      {
        first: [
          '퇴사마렵다',
          'ko',
          '발송 취소 눌렀는데 “발송 취소 요청 메일”이 전 직원한테 가는 거 실화 기반이죠?',
          7 * HOUR,
          4415,
          { at: 13, heart: true },
        ],
        replies: [
          [
            '구층 사람들',
            'ko',
            '답변드리기 어려운 점 양해 부탁드립니다.',
            6 * HOUR,
            3902,
            { byChannel: true },
          ],
          ['퇴사마렵다', 'ko', '실화네', 6 * HOUR, 2740],
        ],
      },
      { first: ['Greta', 'en', 'Rank 1,239 has my whole heart. Who IS he.', DAY, 918, { at: 20 }] },
      { first: ['Caio', 'pt', 'Assisti no trabalho. No mudo. Com legenda. Do lado do chefe.', 2 * DAY, 655] },
    ],
  ],
  [
    ep('no-witness-but-snow', 1),
    [
      {
        first: [
          '설악산지기',
          'ko',
          '발자국 세다가 소름 돋아서 커튼 쳤습니다',
          4 * DAY,
          802,
          { at: 9, spoiler: true },
        ],
      },
      {
        first: [
          'Halvard',
          'en',
          'Somebody finally got the sound of very cold snow right. It squeaks.',
          9 * DAY,
          1130,
          { at: 8, thanks: 30 },
        ],
      },
    ],
  ],
  [
    ep('one-table-eleven-nights', 2),
    [
      {
        first: [
          '언니에게',
          'ko',
          '보다가 언니한테 전화했어요. 7년 만에요.',
          6 * DAY,
          7240,
          { heart: true, thanks: 100 },
        ],
        replies: [
          [
            '짝짝이 양말 클럽',
            'ko',
            '라면 두 개 보내 드릴게요. 주소 알려 주세요.',
            6 * DAY - 90,
            5113,
            { byChannel: true },
          ],
        ],
      },
      {
        first: [
          'Elif',
          'en',
          'No music in that scene. Just the pot. Thank you for trusting the pot.',
          8 * DAY,
          1266,
          { at: 17 },
        ],
      },
    ],
  ],
  [
    short('the-lease-says-cats', 4),
    [
      { first: ['집사2호', 'ko', '고양이 다섯 마리가 동시에 고개 돌리는 거 CG 아니래요', 90, 1544] },
      { first: ['Milo', 'en', 'the orange one is thinking about crime', 4 * HOUR, 3902, { at: 5 }] },
    ],
  ],
  [
    short('objection-sustained', 1),
    [
      { first: ['Kaya', 'en', 'came for one wink, stayed for nine episodes', 50, 2011] },
      { first: ['법원앞김밥', 'ko', '이거 보고 1화 갔다가 새벽 세 시입니다', 2 * HOUR, 1730] },
      {
        first: [
          'Duda',
          'pt',
          'Página 114 do processo virou minha página favorita da literatura.',
          6 * HOUR,
          688,
        ],
      },
    ],
  ],
  [
    short('sixteen-locks', 0),
    [
      {
        first: ['초시계', 'ko', '11초 챌린지 하다가 우리 집 화장실 문 고장 냈습니다', 3 * HOUR, 2466],
        replies: [
          ['소금과 쇠', 'ko', '열쇠공을 부르십시오. 우리는 아닙니다.', 2 * HOUR, 3180, { byChannel: true }],
        ],
      },
      { first: ['Noor', 'en', 'That click is my new message tone.', 9 * HOUR, 870, { at: 11 }] },
    ],
  ],
  [
    short('the-queens-taster', 4),
    [
      { first: ['소금장수', 'ko', '차에 소금… 저는 이미 넣어 봤고 추천하지 않습니다', 2 * HOUR, 1999] },
      {
        first: [
          'Vero',
          'es',
          'El guardia se lo bebió sin decir nada. Eso es amor o es hipertensión.',
          5 * HOUR,
          2744,
          { at: 27 },
        ],
      },
    ],
  ],
]

function written(id: string, [author, language, text, minutesAgo, likes, marks = {}]: CommentRow) {
  const { at: _, ...shown } = marks
  return { id, author, language, text, minutesAgo: Math.round(minutesAgo), likes, ...shown }
}

export const comments = threads.flatMap(([on, below]) =>
  below.map(({ first, replies = [] }, index): SampleComment => {
    const id = sampleId('comment', on, index)
    return {
      ...written(id, first),
      on,
      at: first[5]?.at ?? null,
      replies: replies.map((reply, replyIndex) => written(sampleId('reply', id, replyIndex), reply)),
    }
  }),
)
