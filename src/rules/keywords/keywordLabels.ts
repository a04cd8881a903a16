import type { CoreUiLocale } from '@/copy/locales'

/** The labels of a keyword by language. Korean is missing, because the keywords themselves are in Korean. */
type Labels = Readonly<Record<Exclude<CoreUiLocale, 'ko'>, string>>

const labels = (en: string, ja: string, zhHant: string, zhHans: string, pt: string, es: string): Labels => ({
  en,
  ja,
  'zh-Hant': zhHant,
  'zh-Hans': zhHans,
  pt,
  es,
})

/** "동양풍" is missing here because its labels are in the message catalogs. */
export const KEYWORD_LABELS: ReadonlyMap<string, Labels> = new Map([
  ['현대물', labels('Modern-day', '現代もの', '現代', '现代', 'Contemporâneo', 'Contemporáneo')],
  ['학원물', labels('School', '学園もの', '校園', '校园', 'Escolar', 'Escolar')],
  [
    '리맨물',
    labels(
      'Office romance',
      'リーマンもの',
      '職場戀愛',
      '职场恋爱',
      'Romance de escritório',
      'Romance de oficina',
    ),
  ],
  ['연예계', labels('Showbiz', '芸能界', '演藝圈', '娱乐圈', 'Showbiz', 'Farándula')],
  [
    '오메가버스',
    labels('Omegaverse', 'オメガバース', '歐米茄宇宙', '欧米茄宇宙', 'Omegaverse', 'Omegaverse'),
  ],
  ['가이드버스', labels('Guideverse', 'ガイドバース', '嚮導宇宙', '向导宇宙', 'Guideverse', 'Guideverse')],
  ['회귀', labels('Regression', '回帰', '回歸', '回归', 'Regressão', 'Regresión')],
  ['인외존재', labels('Non-human', '人外', '人外', '人外', 'Não humano', 'No humano')],
  ['느와르', labels('Noir', 'ノワール', '黑色電影', '黑色电影', 'Noir', 'Noir')],
  [
    '혐관',
    labels(
      'Enemies to lovers',
      '敵対から恋へ',
      '從敵對到相愛',
      '从敌对到相爱',
      'Inimigos que viram amantes',
      'De enemigos a amantes',
    ),
  ],
  ['재회물', labels('Reunion', '再会', '重逢', '重逢', 'Reencontro', 'Reencuentro')],
  [
    '계약관계',
    labels(
      'Contract relationship',
      '契約関係',
      '契約關係',
      '契约关系',
      'Relação por contrato',
      'Relación por contrato',
    ),
  ],
  ['구원', labels('Salvation', '救済', '救贖', '救赎', 'Salvação', 'Salvación')],
  ['동거', labels('Living together', '同居', '同居', '同居', 'Morando juntos', 'Viviendo juntos')],
  ['첫사랑', labels('First love', '初恋', '初戀', '初恋', 'Primeiro amor', 'Primer amor')],
  [
    '짝사랑',
    labels('Unrequited love', '片思い', '單戀', '单恋', 'Amor não correspondido', 'Amor no correspondido'),
  ],
  [
    '소꿉친구',
    labels(
      'Childhood friends',
      '幼なじみ',
      '青梅竹馬',
      '青梅竹马',
      'Amigos de infância',
      'Amigos de la infancia',
    ),
  ],
  [
    '친구>연인',
    labels(
      'Friends to lovers',
      '友達から恋人へ',
      '從朋友到戀人',
      '从朋友到恋人',
      'De amigos a amantes',
      'De amigos a amantes',
    ),
  ],
  [
    '배틀연애',
    labels(
      'Rivals in love',
      'バトル恋愛',
      '針鋒相對的戀愛',
      '针锋相对的恋爱',
      'Rivais no amor',
      'Rivales en el amor',
    ),
  ],
  [
    '금단의관계',
    labels('Forbidden love', '禁断の関係', '禁忌關係', '禁忌关系', 'Amor proibido', 'Amor prohibido'),
  ],
  ['청춘', labels('Youth', '青春', '青春', '青春', 'Juventude', 'Juventud')],
  ['달달물', labels('Sweet', '甘々', '甜寵', '甜宠', 'Doce', 'Dulce')],
  ['피폐물', labels('Angst', 'ダーク', '虐戀', '虐恋', 'Angst', 'Angustia')],
  ['집착공', labels('Obsessive top', '執着攻め', '執著攻', '执着攻', 'Top obsessivo', 'Top obsesivo')],
  ['연하공', labels('Younger top', '年下攻め', '年下攻', '年下攻', 'Top mais novo', 'Top más joven')],
  ['후회공', labels('Regretful top', '後悔攻め', '後悔攻', '后悔攻', 'Top arrependido', 'Top arrepentido')],
  [
    '재벌공',
    labels(
      'Chaebol top',
      '財閥攻め',
      '財閥攻',
      '财阀攻',
      'Top herdeiro de conglomerado',
      'Top heredero de conglomerado',
    ),
  ],
  ['직진공', labels('Straightforward top', '一途攻め', '直球攻', '直球攻', 'Top direto', 'Top directo')],
  ['능글공', labels('Sly top', '飄々攻め', '狡黠攻', '狡黠攻', 'Top malandro', 'Top pícaro')],
  ['다정공', labels('Gentle top', '優しい攻め', '溫柔攻', '温柔攻', 'Top gentil', 'Top amable')],
  ['대형견공', labels('Big-puppy top', '大型犬攻め', '大型犬攻', '大型犬攻', 'Top cachorrão', 'Top perrote')],
  ['미인공', labels('Beautiful top', '美人攻め', '美人攻', '美人攻', 'Top lindo', 'Top hermoso')],
  ['광공', labels('Unhinged top', '狂攻め', '瘋狂攻', '疯狂攻', 'Top desvairado', 'Top desquiciado')],
  ['개아가공', labels('Puppy top', '子犬攻め', '小奶狗攻', '小奶狗攻', 'Top filhote', 'Top cachorrito')],
  ['계략공', labels('Scheming top', '策士攻め', '腹黑攻', '腹黑攻', 'Top estrategista', 'Top estratega')],
  [
    '순정공',
    labels('Pure-hearted top', '純情攻め', '純情攻', '纯情攻', 'Top de coração puro', 'Top de corazón puro'),
  ],
  [
    '양아치공',
    labels('Delinquent top', '不良攻め', '不良攻', '不良攻', 'Top delinquente', 'Top delincuente'),
  ],
  ['다정수', labels('Gentle bottom', '優しい受け', '溫柔受', '温柔受', 'Bottom gentil', 'Bottom amable')],
  ['미인수', labels('Beautiful bottom', '美人受け', '美人受', '美人受', 'Bottom lindo', 'Bottom hermoso')],
  ['연상수', labels('Older bottom', '年上受け', '年上受', '年上受', 'Bottom mais velho', 'Bottom mayor')],
  ['상처수', labels('Wounded bottom', '傷持ち受け', '傷痕受', '伤痕受', 'Bottom ferido', 'Bottom herido')],
  [
    '연하수',
    labels('Younger bottom', '年下受け', '年下受', '年下受', 'Bottom mais novo', 'Bottom más joven'),
  ],
  ['순진수', labels('Innocent bottom', '純真受け', '純真受', '纯真受', 'Bottom inocente', 'Bottom inocente')],
  [
    '능력수',
    labels('Capable bottom', '有能受け', '能幹受', '能干受', 'Bottom competente', 'Bottom competente'),
  ],
  [
    '까칠수',
    labels('Prickly bottom', 'ツンツン受け', '傲嬌受', '傲娇受', 'Bottom espinhoso', 'Bottom arisco'),
  ],
  [
    '짝사랑수',
    labels(
      'Pining bottom',
      '片思い受け',
      '單戀受',
      '单恋受',
      'Bottom apaixonado em silêncio',
      'Bottom enamorado en secreto',
    ),
  ],
  [
    '햇살수',
    labels('Sunny bottom', '陽だまり受け', '陽光受', '阳光受', 'Bottom radiante', 'Bottom radiante'),
  ],
  ['강수', labels('Strong bottom', '強気受け', '強氣受', '强气受', 'Bottom forte', 'Bottom fuerte')],
  [
    '예민수',
    labels('Sensitive bottom', '繊細受け', '敏感受', '敏感受', 'Bottom sensível', 'Bottom sensible'),
  ],
  ['고수위', labels('Explicit', 'R-18寄り', '高尺度', '高尺度', 'Explícito', 'Explícito')],
  [
    '티격태격',
    labels('Bickering', 'ケンカップル', '歡喜冤家', '欢喜冤家', 'Brigas de casal', 'Peleas de pareja'),
  ],
  [
    '연하연상',
    labels(
      'Younger × older',
      '年の差',
      '年下年上',
      '年下年上',
      'Mais novo × mais velho',
      'Más joven × mayor',
    ),
  ],
  [
    '일상로맨스',
    labels(
      'Everyday romance',
      '日常ロマンス',
      '日常戀愛',
      '日常恋爱',
      'Romance do dia a dia',
      'Romance cotidiano',
    ),
  ],
  ['청게', labels('Youth BL', '青春BL', '青春BL', '青春BL', 'BL de juventude', 'BL juvenil')],
  ['BL', labels('BL', 'BL', 'BL', 'BL', 'BL', 'BL')],
  [
    '삼각관계',
    labels('Love triangle', '三角関係', '三角戀', '三角恋', 'Triângulo amoroso', 'Triángulo amoroso'),
  ],
  ['BL드라마', labels('BL drama', 'BLドラマ', 'BL劇', 'BL剧', 'Drama BL', 'Drama BL')],
])
