import type { WorkPreview } from '@/contract/studioWorks'
import { formatNumber } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'

type Draft = Pick<WorkPreview['draft'], 'version' | 'status' | 'publishedVersion'>

type PreviewVisibility = 'paused' | 'hidden' | 'ahead' | 'live'

/** Returns whether viewers can see the work, and whether the draft has changes that they don't see yet. */
export function previewVisibility({ version, status, publishedVersion }: Draft): PreviewVisibility {
  if (status === 'PAUSED') return 'paused'
  if (status !== 'PUBLISHED' || publishedVersion === null) return 'hidden'
  return publishedVersion === version ? 'live' : 'ahead'
}

export const PREVIEW_LABEL: Phrase = {
  en: 'Preview',
  ko: '미리보기',
  ja: 'プレビュー',
  'zh-Hant': '預覽',
  'zh-Hans': '预览',
  pt: 'Prévia',
  es: 'Vista previa',
}

const LABELS: Readonly<Record<PreviewVisibility, Phrase>> = {
  hidden: {
    en: 'Not public',
    ko: '공개 전',
    ja: '公開前',
    'zh-Hant': '尚未公開',
    'zh-Hans': '尚未公开',
    pt: 'Não publicada',
    es: 'Sin publicar',
  },
  paused: {
    en: 'Paused',
    ko: '공개 중단',
    ja: '公開停止中',
    'zh-Hant': '已暫停公開',
    'zh-Hans': '已暂停公开',
    pt: 'Pausada',
    es: 'En pausa',
  },
  ahead: {
    en: 'Unpublished changes',
    ko: '공개 전 수정본',
    ja: '未公開の変更',
    'zh-Hant': '有未發布的變更',
    'zh-Hans': '有未发布的更改',
    pt: 'Alterações não publicadas',
    es: 'Cambios sin publicar',
  },
  live: {
    en: 'Published',
    ko: '공개 중',
    ja: '公開中',
    'zh-Hant': '已發布',
    'zh-Hans': '已发布',
    pt: 'Publicada',
    es: 'Publicada',
  },
}

const DETAILS: Readonly<Record<PreviewVisibility, Phrase>> = {
  hidden: {
    en: 'Viewers cannot see this work yet. This is how its page will look once it is published.',
    ko: '아직 시청자에게 보이지 않습니다. 공개하면 작품 페이지가 이렇게 보입니다.',
    ja: 'この作品はまだ視聴者に表示されません。公開すると、作品ページはこのように表示されます。',
    'zh-Hant': '觀眾目前還看不到這部作品。發布後，作品頁面就會是這個樣子。',
    'zh-Hans': '观众目前还看不到这部作品。发布后，作品页面就会是这个样子。',
    pt: 'O público ainda não vê esta obra. A página ficará assim quando ela for publicada.',
    es: 'Tu audiencia aún no ve esta obra. Así se verá su página cuando se publique.',
  },
  paused: {
    en: 'This work is paused, so viewers cannot see it. This is how its page will look once it is published again.',
    ko: '공개를 중단해서 시청자에게 보이지 않습니다. 다시 공개하면 작품 페이지가 이렇게 보입니다.',
    ja: '公開を停止しているため、視聴者には表示されません。もう一度公開すると、作品ページはこのように表示されます。',
    'zh-Hant': '這部作品已暫停公開，觀眾看不到。重新發布後，作品頁面就會是這個樣子。',
    'zh-Hans': '这部作品已暂停公开，观众看不到。重新发布后，作品页面就会是这个样子。',
    pt: 'Esta obra está pausada e o público não a vê. A página ficará assim quando ela for publicada de novo.',
    es: 'Esta obra está en pausa y tu audiencia no la ve. Así se verá su página cuando se publique de nuevo.',
  },
  ahead: {
    en: 'Viewers see {published} now. These saved changes reach them once you publish this version.',
    ko: '지금 시청자에게 보이는 버전은 {published}입니다. 저장한 수정 내용은 이 버전을 공개해야 반영됩니다.',
    ja: '視聴者には現在{published}が表示されています。保存した変更は、このバージョンを公開すると反映されます。',
    'zh-Hant': '觀眾目前看到的是 {published}。發布這個版本後，觀眾才會看到已儲存的變更。',
    'zh-Hans': '观众目前看到的是 {published}。发布这个版本后，观众才会看到已保存的更改。',
    pt: 'O público vê a {published} agora. As alterações salvas aparecem quando você publicar esta versão.',
    es: 'Tu audiencia ve ahora la {published}. Los cambios guardados aparecerán cuando publiques esta versión.',
  },
  live: {
    en: 'This is the version viewers see now.',
    ko: '시청자가 지금 보는 버전입니다.',
    ja: '視聴者に現在表示されているバージョンです。',
    'zh-Hant': '這是觀眾目前看到的版本。',
    'zh-Hans': '这是观众目前看到的版本。',
    pt: 'Esta é a versão que o público vê agora.',
    es: 'Esta es la versión que tu audiencia ve ahora.',
  },
}

const WITHOUT_PLAYBACK: Phrase = {
  en: 'Only saved changes appear. Playback, purchases, saves, follows and comments are off in preview.',
  ko: '저장한 내용만 보입니다. 미리보기에서는 재생·구매·저장·팔로우·댓글이 동작하지 않습니다.',
  ja: '保存した変更だけが表示されます。プレビューでは再生・購入・保存・フォロー・コメントは使えません。',
  'zh-Hant': '只會顯示已儲存的變更。預覽時無法播放、購買、收藏、追蹤和留言。',
  'zh-Hans': '只显示已保存的更改。预览时无法播放、购买、收藏、关注和评论。',
  pt: 'Só aparecem as alterações salvas. Na prévia não dá para assistir, comprar, salvar, seguir nem comentar.',
  es: 'Solo aparecen los cambios guardados. En la vista previa no se puede reproducir, comprar, guardar, seguir ni comentar.',
}

const WITH_PLAYBACK: Phrase = {
  en: 'Only saved changes appear. Play the videos below; purchases, saves, follows and comments are off in preview.',
  ko: '저장한 내용만 보입니다. 아래에서 영상을 재생해 보세요. 미리보기에서는 구매·저장·팔로우·댓글이 동작하지 않습니다.',
  ja: '保存した変更だけが表示されます。動画は下で再生できます。プレビューでは購入・保存・フォロー・コメントは使えません。',
  'zh-Hant': '只會顯示已儲存的變更。可以播放下方的影片；預覽時無法購買、收藏、追蹤和留言。',
  'zh-Hans': '只显示已保存的更改。可以播放下方的视频；预览时无法购买、收藏、关注和评论。',
  pt: 'Só aparecem as alterações salvas. Assista aos vídeos abaixo; na prévia não dá para comprar, salvar, seguir nem comentar.',
  es: 'Solo aparecen los cambios guardados. Reproduce los videos de abajo; en la vista previa no se puede comprar, guardar, seguir ni comentar.',
}

/** The texts of the banner above the preview of a draft. */
export function previewNotice(
  draft: Draft,
  locale: UiLocale = 'en',
  { playback = false }: { playback?: boolean } = {},
) {
  const visibility = previewVisibility(draft)
  const label = (version: number) => `v${formatNumber(version, locale)}`
  const badge = [phrase(PREVIEW_LABEL, locale), phrase(LABELS[visibility], locale), label(draft.version)]
  return {
    badge: badge.join(' · '),
    /** Only the text for an already published work contains `published`, so 0 is never shown. */
    detail: phrase(DETAILS[visibility], locale, { published: label(draft.publishedVersion ?? 0) }),
    limits: phrase(playback ? WITH_PLAYBACK : WITHOUT_PLAYBACK, locale),
  }
}
