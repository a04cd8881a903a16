import type { CountForms } from '@/copy/format'
import type { Phrase } from '../phrase'

/** Shown beside a post's price when the viewer has too few coins. */
export const COINS_MISSING_FORMS: CountForms = {
  en: ['You need {n} more coin to read this post.', 'You need {n} more coins to read this post.'],
  ko: '이 글을 읽으려면 {n}코인이 더 필요해요.',
  ja: 'この投稿を読むには、あと{n}コイン必要です。',
  'zh-Hant': '還差 {n} 金幣才能閱讀這則貼文。',
  'zh-Hans': '还差 {n} 金币才能阅读这篇帖子。',
  pt: ['Falta {n} moeda para ler este post.', 'Faltam {n} moedas para ler este post.'],
  es: [
    'Te falta {n} moneda para leer esta publicación.',
    'Te faltan {n} monedas para leer esta publicación.',
  ],
}

/** Texts for a purchase whose response was lost, so that the app doesn't know whether the viewer has paid. */
export const UNCERTAIN_PURCHASE_TEXTS = {
  check: {
    en: 'Check purchase',
    ko: '구매 여부 확인',
    ja: '購入状況を確認',
    'zh-Hant': '檢查購買結果',
    'zh-Hans': '检查购买结果',
    pt: 'Verificar compra',
    es: 'Revisar compra',
  },
  same: {
    en: "This checks the same purchase. You won't pay for it twice.",
    ko: '이미 구매됐는지 확인해요. 두 번 결제되지 않아요.',
    ja: '同じ購入の状況を確認します。二重に支払われることはありません。',
    'zh-Hant': '這會檢查同一筆購買，不會重複扣款。',
    'zh-Hans': '这会检查同一笔购买，不会重复扣款。',
    pt: 'Isso verifica a mesma compra. Você não paga duas vezes.',
    es: 'Esto revisa la misma compra. No pagarás dos veces.',
  },
} satisfies Record<string, Phrase>

/** Accessibility label of a picture without an alternative text. */
export const PICTURE_LABEL: Phrase = {
  en: 'Picture',
  ko: '사진',
  ja: '画像',
  'zh-Hant': '圖片',
  'zh-Hans': '图片',
  pt: 'Imagem',
  es: 'Imagen',
}

/** Texts of a channel's feed that are not in the message catalogs. */
export const feedWords = {
  freeStart: {
    en: 'The start is free; {coins} to keep reading',
    ko: '앞부분은 무료, 이어서 읽기 {coins}',
    ja: '冒頭は無料、続きは{coins}',
    'zh-Hant': '開頭免費，繼續閱讀需 {coins}',
    'zh-Hans': '开头免费，继续阅读需 {coins}',
    pt: 'O começo é grátis; {coins} para continuar',
    es: 'El comienzo es gratis; {coins} para seguir leyendo',
  },
  empty: {
    en: 'No posts yet',
    ko: '아직 글이 없어요',
    ja: 'まだ投稿がありません',
    'zh-Hant': '還沒有貼文',
    'zh-Hans': '还没有帖子',
    pt: 'Nenhum post ainda',
    es: 'Aún no hay publicaciones',
  },
  emptyHint: {
    en: '{name} hasn’t posted anything yet.',
    ko: '{name} 채널에는 아직 올라온 글이 없어요.',
    ja: '{name}はまだ何も投稿していません。',
    'zh-Hant': '{name} 還沒有發布任何貼文。',
    'zh-Hans': '{name} 还没有发布任何帖子。',
    pt: '{name} ainda não publicou nenhum post.',
    es: '{name} todavía no ha publicado nada.',
  },
  ownHint: {
    en: 'Posts you write in Creator Center’s Feed show here for your viewers.',
    ko: '크리에이터 센터의 피드에서 쓴 글이 여기에서 시청자에게 보여요.',
    ja: 'クリエイターセンターのフィードに書いた投稿が、ここで視聴者に表示されます。',
    'zh-Hant': '在創作者中心的動態發布的貼文，觀眾會在這裡看到。',
    'zh-Hans': '在创作者中心的动态发布的帖子，观众会在这里看到。',
    pt: 'Os posts que você escreve no Feed da central do criador aparecem aqui para o seu público.',
    es: 'Las publicaciones que escribes en el Feed del centro de creadores aparecen aquí para tu público.',
  },
  write: {
    en: 'Write a post in Creator Center',
    ko: '크리에이터 센터에서 글쓰기',
    ja: 'クリエイターセンターで投稿する',
    'zh-Hant': '到創作者中心寫貼文',
    'zh-Hans': '到创作者中心写帖子',
    pt: 'Escrever um post na central do criador',
    es: 'Escribir en el centro de creadores',
  },
} as const satisfies Record<string, Phrase>
