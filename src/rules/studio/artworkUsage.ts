import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { phrase, type Phrase } from '../phrase'

type ArtworkPlacement = 'hero' | 'poster' | 'thumbnail' | 'videoThumbnail'

const HERO: Phrase = {
  en: "Shown when the work's link is shared, blurred behind the top of the work page, and in wide spots such as the home editor's pick, a channel's featured work and the genre banner. Episodes, trailers and specials without a thumbnail show it too. Without it, the poster is used. A 16:9 image works best.",
  ko: '작품 링크를 공유할 때, 작품 페이지 위쪽의 흐린 배경, 그리고 홈 에디터 추천·채널 대표 작품·장르 배너 같은 넓은 자리에 보여요. 썸네일이 없는 에피소드·예고편·스페셜에도 보여요. 없으면 포스터를 대신 써요. 16:9 이미지가 가장 잘 맞아요.',
  ja: '作品のリンクを共有したとき、作品ページ上部のぼかした背景、ホームのおすすめ・チャンネルの注目の作品・ジャンルバナーなどの横長の場所に表示されます。サムネイルのないエピソード・予告編・スペシャルにも表示されます。ない場合はポスターを使います。16:9の画像が最適です。',
  'zh-Hant':
    '用於分享作品的連結、作品頁面上方的模糊背景，以及首頁編輯推薦、頻道主打作品和類型橫幅等橫式版位。沒有縮圖的集數、預告片和特輯也會顯示這張圖。未設定時會使用海報。建議使用 16:9 的圖片。',
  'zh-Hans':
    '用于分享作品的链接、作品页面顶部的模糊背景，以及首页编辑推荐、频道主推作品和类型横幅等横版位置。没有缩略图的集数、预告片和特辑也会显示这张图。未设置时会使用海报。建议使用 16:9 的图片。',
  pt: 'Aparece quando o link da obra é compartilhado, desfocada no topo da página da obra e em espaços horizontais, como a escolha do editor na página inicial, a obra em destaque de um canal e o banner de gênero. Episódios, trailers e especiais sem miniatura também a mostram. Sem ela, usamos o pôster. Uma imagem 16:9 funciona melhor.',
  es: 'Aparece al compartir el enlace de la obra, desenfocada en la parte superior de su página y en espacios horizontales, como la selección editorial del inicio, la obra destacada de un canal y el banner de género. Los episodios, tráileres y especiales sin miniatura también la muestran. Si falta, se usa el póster. Lo mejor es una imagen 16:9.',
}

const POSTER: Phrase = {
  en: 'Poster: the vertical cards on the app home and the featured banner on phone screens. Without it they use the wide image.',
  ko: '포스터: 앱 홈의 세로 카드와 휴대폰 화면의 추천 배너에 보여요. 없으면 가로 이미지를 대신 써요.',
  ja: 'ポスター：アプリのホームの縦長カードと、スマートフォン画面の「注目の作品」バナーに表示されます。ない場合は横長の画像を使います。',
  'zh-Hant': '海報：用於 App 首頁的直式卡片和手機畫面的精選橫幅。未設定時會使用橫式圖片。',
  'zh-Hans': '海报：用于 App 首页的竖版卡片和手机屏幕的精选横幅。未设置时会使用横版图片。',
  pt: 'Pôster: os cartões verticais da página inicial do app e o banner de destaque no celular. Sem ele, usamos a imagem horizontal.',
  es: 'Póster: las tarjetas verticales del inicio de la app y el banner destacado en el celular. Si falta, se usa la imagen horizontal.',
}

/** Returns the hint that tells a creator where an image is shown. */
export function artworkUsage(placement: ArtworkPlacement, locale: UiLocale): string {
  switch (placement) {
    case 'hero':
      return phrase(HERO, locale)
    case 'poster':
      return phrase(POSTER, locale)
    case 'thumbnail':
      return message(locale, 'artworkUsage.thumbnail')
    case 'videoThumbnail':
      return message(locale, 'artworkUsage.videoThumbnail')
  }
}
