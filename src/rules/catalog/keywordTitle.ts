import type { TextInEveryLanguage } from '@/rules/episodes/episodeNames'
import { canonicalKeyword, keywordLabel } from '@/rules/keywords/keywords'

/** Catchy titles for works with certain keywords. */
export const KEYWORD_HOOKS: ReadonlyMap<string, TextInEveryLanguage> = new Map<string, TextInEveryLanguage>([
  [
    '혐관',
    [
      "At each other's throats, then lips",
      '물어뜯다가, 입 맞추다가',
      'いがみ合って、口づけして',
      {
        'zh-Hant': '先是針鋒相對，後來難分難捨',
        'zh-Hans': '先是针锋相对，后来难分难舍',
        pt: 'Das farpas aos beijos',
        es: 'De las pullas a los besos',
      },
    ],
  ],
  [
    '연하공',
    [
      "I'm not a kid anymore.",
      '나 이제 애 아니야.',
      'もう子どもじゃない。',
      {
        'zh-Hant': '我已經不是小孩了。',
        'zh-Hans': '我已经不是小孩了。',
        pt: 'Não sou mais criança.',
        es: 'Ya no soy un niño.',
      },
    ],
  ],
  [
    '집착공',
    [
      "Run. Let's see how far you get.",
      '도망쳐 봐. 어디까지 가나 보자.',
      '逃げてみろ。どこまで行けるかな。',
      {
        'zh-Hant': '逃吧，看你能逃多遠。',
        'zh-Hans': '逃吧，看你能逃多远。',
        pt: 'Corra. Vamos ver até onde você chega.',
        es: 'Corre. A ver hasta dónde llegas.',
      },
    ],
  ],
  [
    '후회공',
    [
      'Men who kneel only after they lose you',
      '잃고 나서야 무릎 꿇는 남자들',
      '失ってから、ひざまずく男たち',
      {
        'zh-Hant': '失去之後才下跪的男人',
        'zh-Hans': '失去之后才下跪的男人',
        pt: 'Homens que só se ajoelham depois de perder você',
        es: 'Hombres que solo se arrodillan después de perderte',
      },
    ],
  ],
  [
    '계약관계',
    [
      'It started fake. It turned real.',
      '시작은 가짜, 끝은 진심',
      '始まりは嘘、今は本気',
      {
        'zh-Hant': '開始是假的，後來成了真。',
        'zh-Hans': '开始是假的，后来成了真。',
        pt: 'Começou de mentira. Virou de verdade.',
        es: 'Empezó de mentira. Se volvió real.',
      },
    ],
  ],
  [
    '재회물',
    [
      'The one who left is knocking again',
      '떠난 사람이 다시 문을 두드린다',
      '去ったあの人が、またドアを叩く',
      {
        'zh-Hant': '離開的那個人，又來敲門了',
        'zh-Hans': '离开的那个人，又来敲门了',
        pt: 'Quem foi embora está batendo à porta de novo',
        es: 'Quien se fue vuelve a llamar a la puerta',
      },
    ],
  ],
  [
    '리맨물',
    [
      'Overtime that starts after hours',
      '퇴근 후에 시작되는 야근',
      '終業後に始まる、ふたりの残業',
      {
        'zh-Hant': '下班後才開始的加班',
        'zh-Hans': '下班后才开始的加班',
        pt: 'A hora extra que começa depois do expediente',
        es: 'Las horas extra que empiezan al salir',
      },
    ],
  ],
  [
    '구원',
    [
      'It was you who saved me',
      '나를 구한 건 너였어',
      '救ってくれたのは、君だった',
      {
        'zh-Hant': '拯救我的人是你',
        'zh-Hans': '拯救我的人是你',
        pt: 'Foi você quem me salvou',
        es: 'Fuiste tú quien me salvó',
      },
    ],
  ],
  [
    '청춘',
    [
      'The brightest days were you',
      '가장 눈부신 날은 너였어',
      'いちばん輝いていた日々は、君だった',
      {
        'zh-Hant': '最耀眼的日子，就是你',
        'zh-Hans': '最耀眼的日子，就是你',
        pt: 'Os dias mais brilhantes eram você',
        es: 'Los días más brillantes eras tú',
      },
    ],
  ],
  [
    '금단의관계',
    [
      "Forbidden, and that's the pull",
      '금지라서 더 끌리는 사이',
      '禁じられているから、惹かれる',
      {
        'zh-Hant': '越是禁忌，越難抗拒',
        'zh-Hans': '越是禁忌，越难抗拒',
        pt: 'Proibido, e é isso que atrai',
        es: 'Prohibido, y por eso atrae',
      },
    ],
  ],
])

/** Returns the title of a shelf of works with one keyword. */
export function keywordTitle(keyword: string): TextInEveryLanguage {
  const hook = KEYWORD_HOOKS.get(canonicalKeyword(keyword))
  if (hook) return hook
  return [
    `More ${keywordLabel(keyword, 'en')} stories`,
    `${keywordLabel(keyword, 'ko')} 작품 더 보기`,
    `「${keywordLabel(keyword, 'ja')}」の作品をもっと見る`,
    {
      'zh-Hant': `更多「${keywordLabel(keyword, 'zh-Hant')}」作品`,
      'zh-Hans': `更多“${keywordLabel(keyword, 'zh-Hans')}”作品`,
      pt: `Mais histórias: ${keywordLabel(keyword, 'pt')}`,
      es: `Más historias: ${keywordLabel(keyword, 'es')}`,
    },
  ]
}
