import { StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { WorkPreview } from '@/contract/studioWorks'
import { noBreakSeparators } from '@/copy/format'
import { message } from '@/copy/message'
import { appColumn, appSpace, appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { Copy } from '@/design/pieces/Copy'
import { LoadState } from '@/design/pieces/LoadState'
import { LinkButton } from '@/design/pieces/LinkButton'
import { theme, web } from '@/design/theme'
import { WorkContent } from '@/features/catalog/WorkContent'
import { WorkFrame } from '@/features/catalog/WorkFrame'
import { signInPath } from '@/rules/auth/signInPath'
import { previewCards } from '@/rules/creator/previewCards'
import { previewNotice } from '@/rules/creator/previewNotice'
import type { Phrase } from '@/rules/phrase'
import { ListRow } from '@/frame/ListRow'
import { Poster } from '@/frame/Poster'
import { useStudioText } from '../useStudioText'

/** Placeholder values for the stream fields that a draft's videos lack. The preview plays no videos. */
const NO_STREAM = { sourceKind: 'S3', streamUrl: '' } as const

/** Shows the saved draft of a work as viewers would see it. Its links do nothing. */
export function WorkPreviewScreen({ workId }: { workId: string }) {
  const { viewer, ready, uncertain, locale } = useVorda()
  const say = useStudioText(WORDS)
  const id = encodeURIComponent(workId)
  // While `uncertain` is true, the viewer may be signed in although `viewer` is null.
  const mayPreview = viewer !== null || uncertain
  const preview = useRead<'workPreview'>(mayPreview ? `/api/beta/works/${id}/preview?locale=${locale}` : null)
  const { data, status } = preview
  const title = data ? noBreakSeparators(previewNotice(data.draft, locale).badge) : say('draftPreview')

  function renderState() {
    if (ready && !mayPreview) return <Guest returnTo={`/preview/${id}`} />
    if (status === 403 || status === 404) return <Refused />
    return <LoadState state={preview} />
  }

  return (
    <WorkFrame title={title} testID="work-preview-screen">
      {!data && <View style={styles.state}>{renderState()}</View>}
      {data && (
        <>
          <PreviewInfo preview={data} />
          <WorkContent
            key={`${data.detail.work.id} ${viewer?.id}`}
            detail={data.detail}
            preview={data.videos.map(video => ({ ...video, ...NO_STREAM }))}
            previewSpecials={(data.specials ?? []).map(special => ({ ...special, ...NO_STREAM }))}
          />
        </>
      )}
    </WorkFrame>
  )
}

function Guest({ returnTo }: { returnTo: string }) {
  const { locale } = useVorda()
  const say = useStudioText(WORDS)
  return (
    <>
      <Copy>{say('signInFirst')}</Copy>
      <LinkButton href={signInPath(returnTo)}>{message(locale, 'common.signIn')}</LinkButton>
    </>
  )
}

function Refused() {
  const say = useStudioText(WORDS)
  return (
    <View testID="work-preview-refused" style={styles.refused}>
      <Text accessibilityRole="header" style={styles.heading}>
        {say('refused')}
      </Text>
      <Copy muted>{say('whoMay')}</Copy>
    </View>
  )
}

/** Explains what the preview shows, and how the work's cards will look in lists. */
function PreviewInfo({ preview: { draft, detail } }: { preview: WorkPreview }) {
  const { locale } = useVorda()
  const notice = previewNotice(draft, locale)
  const cardTexts = previewCards(locale)
  return (
    <View style={styles.about}>
      <KCard outline testID="work-preview-banner" accessibilityRole="summary" layout={styles.banner}>
        <Text style={styles.badge}>{noBreakSeparators(notice.badge)}</Text>
        <Copy>{notice.detail}</Copy>
        <Copy muted>{noBreakSeparators(notice.limits)}</Copy>
      </KCard>
      <View testID="work-preview-cards" style={styles.cards}>
        <Text accessibilityRole="header" style={styles.heading}>
          {cardTexts.heading}
        </Text>
        <View style={styles.pair}>
          <View style={styles.poster}>
            <Poster work={detail.work} disabled testID="work-preview-poster" />
            <Text style={styles.caption}>{noBreakSeparators(cardTexts.poster)}</Text>
          </View>
          <View style={styles.wide}>
            <ListRow work={detail.work} disabled testID="work-preview-row" />
            <Text style={styles.caption}>{noBreakSeparators(cardTexts.wide)}</Text>
          </View>
        </View>
      </View>
    </View>
  )
}

const WORDS = {
  draftPreview: {
    en: 'Draft preview',
    ko: '초안 미리보기',
    ja: '下書きのプレビュー',
    'zh-Hant': '草稿預覽',
    'zh-Hans': '草稿预览',
    pt: 'Prévia do rascunho',
    es: 'Vista previa del borrador',
  },
  signInFirst: {
    en: 'Sign in to preview your drafts.',
    ko: '로그인하면 초안을 미리 볼 수 있습니다.',
    ja: 'ログインすると下書きをプレビューできます。',
    'zh-Hant': '登入後即可預覽你的草稿。',
    'zh-Hans': '登录后即可预览你的草稿。',
    pt: 'Entre para ver a prévia dos seus rascunhos.',
    es: 'Inicia sesión para ver la vista previa de tus borradores.',
  },
  refused: {
    en: "You can't preview this work",
    ko: '이 작품을 미리 볼 수 없습니다',
    ja: 'この作品はプレビューできません',
    'zh-Hant': '你無法預覽這部作品',
    'zh-Hans': '你无法预览这部作品',
    pt: 'Você não pode ver a prévia desta obra',
    es: 'No puedes ver la vista previa de esta obra',
  },
  whoMay: {
    en: "Only this channel's owners and editors can preview its drafts.",
    ko: '이 채널의 소유자와 편집자만 초안을 미리 볼 수 있습니다.',
    ja: '下書きをプレビューできるのは、このチャンネルのオーナーと編集者だけです。',
    'zh-Hant': '只有這個頻道的擁有者和編輯者可以預覽草稿。',
    'zh-Hans': '只有此频道的所有者和编辑者可以预览草稿。',
    pt: 'Só os proprietários e editores deste canal podem ver a prévia dos rascunhos.',
    es: 'Solo los propietarios y editores de este canal pueden ver la vista previa de sus borradores.',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  state: { ...appColumn, gap: appSpace.block, padding: web.gutter, alignItems: 'stretch' },
  refused: { gap: theme.space[8] },
  heading: { ...appText.title, color: web.text1 },
  about: { ...appColumn, gap: theme.space[20], padding: web.gutter },
  banner: { gap: appSpace.caption },
  badge: { ...appText.titleSm, color: web.text1 },
  cards: { gap: appSpace.block },
  /** Wraps, because a phone has no room for the wide card beside the poster. */
  pair: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[16] },
  poster: { width: 112, gap: theme.space[8] },
  wide: { flexGrow: 1, flexBasis: 260 },
  caption: { ...appText.caption, color: web.text2 },
})
