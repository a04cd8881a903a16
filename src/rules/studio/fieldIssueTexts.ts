import type { CoreUiLocale } from '@/copy/locales'
import type { Phrase } from '../phrase'

/** Labels for single items of a list, such as "Video 2". */
export const ITEM_LABELS = {
  videos: {
    en: 'Video {n}',
    ko: '영상 {n}',
    ja: '動画{n}',
    'zh-Hant': '影片 {n}',
    'zh-Hans': '视频 {n}',
    pt: 'Vídeo {n}',
    es: 'Video {n}',
  },
  links: {
    en: 'Link {n}',
    ko: '링크 {n}',
    ja: 'リンク{n}',
    'zh-Hant': '連結 {n}',
    'zh-Hans': '链接 {n}',
    pt: 'Link {n}',
    es: 'Enlace {n}',
  },
  other: {
    en: 'Item {n}',
    ko: '항목 {n}',
    ja: '項目{n}',
    'zh-Hant': '項目 {n}',
    'zh-Hans': '项目 {n}',
    pt: 'Item {n}',
    es: 'Elemento {n}',
  },
} satisfies Record<string, Phrase>

export const WHOLE_WORK_LABEL: Phrase = {
  en: 'This work',
  ko: '이 작품',
  ja: 'この作品',
  'zh-Hant': '這部作品',
  'zh-Hans': '这部作品',
  pt: 'Esta obra',
  es: 'Esta obra',
}

export const FILL_IN_FIELD_MESSAGE: Phrase = {
  en: 'Fill in this field.',
  ko: '이 항목을 입력해 주세요.',
  ja: 'この項目を入力してください。',
  'zh-Hant': '請填寫這個欄位。',
  'zh-Hans': '请填写此项。',
  pt: 'Preencha este campo.',
  es: 'Completa este campo.',
}

export const INVALID_DATE_TIME_MESSAGE: Phrase = {
  en: 'Write the date like 2026-09-20 and the time like 09:00.',
  ko: '날짜는 2026-09-20, 시각은 09:00처럼 적어 주세요.',
  ja: '日付は2026-09-20、時刻は09:00のように入力してください。',
  'zh-Hant': '請以 2026-09-20 的格式輸入日期，以 09:00 的格式輸入時間。',
  'zh-Hans': '请按 2026-09-20 的格式输入日期，按 09:00 的格式输入时间。',
  pt: 'Escreva a data assim: 2026-09-20, e a hora assim: 09:00.',
  es: 'Escribe la fecha así: 2026-09-20, y la hora así: 09:00.',
}

export const DUPLICATE_EPISODE_NUMBER_MESSAGE: Phrase = {
  en: 'Episode numbers must be unique.',
  ko: '에피소드 번호가 겹치지 않게 해 주세요.',
  ja: 'エピソード番号は重複しないようにしてください。',
  'zh-Hant': '集數編號不能重複。',
  'zh-Hans': '集数编号不能重复。',
  pt: 'Os números dos episódios não podem se repetir.',
  es: 'Los números de los episodios no se pueden repetir.',
}

export const SECOND_TRAILER_MESSAGE: Phrase = {
  en: 'Only one main trailer is allowed.',
  ko: '메인 예고편은 하나만 넣을 수 있어요.',
  ja: 'メインの予告編は1本だけ追加できます。',
  'zh-Hant': '只能有一支主要預告片。',
  'zh-Hans': '只能有一个主预告片。',
  pt: 'Só é possível ter um trailer principal.',
  es: 'Solo puede haber un tráiler principal.',
}

/** Texts for issues with the code "custom", by the issue's message. */
export const CUSTOM_ISSUE_MESSAGES: ReadonlyMap<string, Phrase> = new Map([
  [DUPLICATE_EPISODE_NUMBER_MESSAGE.en, DUPLICATE_EPISODE_NUMBER_MESSAGE],
  [SECOND_TRAILER_MESSAGE.en, SECOND_TRAILER_MESSAGE],
  [
    'HTTPS_LINK_REQUIRED',
    {
      en: 'Enter a link that starts with https://.',
      ko: 'https://로 시작하는 링크를 입력해 주세요.',
      ja: 'https://で始まるリンクを入力してください。',
      'zh-Hant': '請輸入以 https:// 開頭的連結。',
      'zh-Hans': '请输入以 https:// 开头的链接。',
      pt: 'Digite um link que comece com https://.',
      es: 'Ingresa un enlace que empiece con https://.',
    },
  ],
  [
    'DUPLICATE_LINK',
    {
      en: 'This link address is already in your list.',
      ko: '이미 목록에 있는 링크 주소예요.',
      ja: 'このリンクのURLはすでにリストにあります。',
      'zh-Hant': '清單中已有這個連結網址。',
      'zh-Hans': '列表中已有这个链接地址。',
      pt: 'Este endereço de link já está na sua lista.',
      es: 'Esta dirección de enlace ya está en tu lista.',
    },
  ],
])

/** The service reports issues in English, so only the other languages need a translation. */
type Translation = Readonly<Record<Exclude<CoreUiLocale, 'en'>, string>>

export const VALUE_NOT_ACCEPTED_MESSAGES: Translation = {
  ko: '사용할 수 없는 값이에요.',
  ja: 'この値は使えません。',
  'zh-Hant': '無法使用這個值。',
  'zh-Hans': '无法使用这个值。',
  pt: 'Este valor não é aceito.',
  es: 'Este valor no se acepta.',
}

const NOT_SUPPORTED: Translation = {
  ko: '지원하지 않는 항목이에요.',
  ja: 'この項目には対応していません。',
  'zh-Hant': '不支援這個欄位。',
  'zh-Hans': '不支持此项。',
  pt: 'Este campo não é compatível.',
  es: 'Este campo no es compatible.',
}

/** Texts for the issues that the schema reports, by the issue's code. */
export const SCHEMA_ISSUE_MESSAGES: ReadonlyMap<string, Translation> = new Map([
  [
    'invalid_type',
    {
      ko: '값의 종류가 맞지 않아요.',
      ja: '値の種類が正しくありません。',
      'zh-Hant': '這個值的類型不正確。',
      'zh-Hans': '这个值的类型不正确。',
      pt: 'Este valor é do tipo errado.',
      es: 'Este valor es del tipo incorrecto.',
    },
  ],
  [
    'too_small',
    {
      ko: '값이 너무 짧거나 작아요.',
      ja: '値が短すぎるか、小さすぎます。',
      'zh-Hant': '這個值太短或太小。',
      'zh-Hans': '这个值太短或太小。',
      pt: 'Este valor é curto ou pequeno demais.',
      es: 'Este valor es demasiado corto o pequeño.',
    },
  ],
  [
    'too_big',
    {
      ko: '값이 너무 길거나 커요.',
      ja: '値が長すぎるか、大きすぎます。',
      'zh-Hant': '這個值太長或太大。',
      'zh-Hans': '这个值太长或太大。',
      pt: 'Este valor é longo ou grande demais.',
      es: 'Este valor es demasiado largo o grande.',
    },
  ],
  [
    'invalid_format',
    {
      ko: '사용할 수 없는 형식이에요.',
      ja: 'この形式は使えません。',
      'zh-Hant': '無法使用這個格式。',
      'zh-Hans': '无法使用这个格式。',
      pt: 'Este formato não é aceito.',
      es: 'Este formato no se acepta.',
    },
  ],
  [
    'invalid_value',
    {
      ko: '고를 수 있는 값 중에서 골라 주세요.',
      ja: '選択できる値から選んでください。',
      'zh-Hant': '請從可用的值中選擇。',
      'zh-Hans': '请从可用的值中选择。',
      pt: 'Escolha um dos valores permitidos.',
      es: 'Elige uno de los valores permitidos.',
    },
  ],
  [
    'not_multiple_of',
    {
      ko: '정해진 단위에 맞지 않는 값이에요.',
      ja: '決められた刻みに合わない値です。',
      'zh-Hant': '這個值不符合規定的間距。',
      'zh-Hans': '这个值不符合规定的步长。',
      pt: 'Este valor não segue os intervalos permitidos.',
      es: 'Este valor no sigue los intervalos permitidos.',
    },
  ],
  ['unrecognized_keys', NOT_SUPPORTED],
  ['invalid_key', NOT_SUPPORTED],
  [
    'invalid_element',
    {
      ko: '사용할 수 없는 항목이에요.',
      ja: 'この項目は使えません。',
      'zh-Hant': '無法使用這個項目。',
      'zh-Hans': '无法使用这个项目。',
      pt: 'Este item não é aceito.',
      es: 'Este elemento no se acepta.',
    },
  ],
])
