import { useEffect, useEffectEvent, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { WorkCommentPage } from '@/contract/comments'
import { commentCountLabel } from '@/copy/labels'
import { message } from '@/copy/message'
import { KChip } from '@/design/kit/KChip'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { KSegmented } from '@/design/kit/KSegmented'
import { goTo } from '@/design/navigation/goTo'
import { ActionMenu } from '@/design/pieces/ActionMenu'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { useOnScrollEnd } from '@/design/screen/useOnScrollEnd'
import { FadingIn } from '@/design/skeleton/FadingIn'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { useArrival } from '@/design/skeleton/useArrival'
import { theme, web } from '@/design/theme'
import { useWorkPosts } from '@/features/channels/useWorkPosts'
import { commentWords } from '@/rules/comments/commentWords'
import {
  commentFilterChips,
  commentFilterKey,
  type CommentFilter,
  type CommentableContent,
} from '@/rules/comments/workCommunity'
import { contentTerm } from '@/rules/episodes/episodeNames'
import type { CommentChannel } from './CommentChannel'
import { WorkCommentRow } from './parts/WorkCommentRow'
import { useRevealedSpoilers } from './parts/useRevealedSpoilers'
import { useStableFunction } from './parts/useStableFunction'
import { CommentTranslationProvider } from './parts/translation/CommentTranslationProvider'
import { useCommentTranslationController } from './useCommentTranslationController'
import { useCommentTranslationItem } from './parts/translation/useCommentTranslationItem'

type Sort = 'TOP' | 'NEWEST'

const PAGE_SIZE = '20'

interface WorkCommunityProps extends Omit<CommentableContent, 'posts'> {
  workId: string
  creator: CommentChannel
  onCount?: (count: number) => void
}

interface LoadedFirstPage {
  first: WorkCommentPage | null
  /** The sort order, filter and spoilers that `first` was loaded with. */
  loadedFor: string
}

/** All comments on a work, including those on its episodes, shorts and posts. */
export function WorkCommunity(props: WorkCommunityProps) {
  const { viewer, locale } = useVorda()
  return <Community key={`${viewer?.id} ${locale}`} {...props} />
}

function Community({ workId, creator, onCount, ...lists }: WorkCommunityProps) {
  const { locale } = useVorda()
  const words = useWords(commentWords)
  const { posts } = useWorkPosts(workId)
  const places = { ...lists, posts }
  const [sort, setSort] = useState<Sort>('TOP')
  const [filter, setFilter] = useState<CommentFilter>(null)
  const { revealIds, reveal: uncover, revealStateOf } = useRevealedSpoilers()
  const selected = commentFilterKey(filter)
  const comments = usePages<'publicWorkComments'>(
    start => {
      const query = {
        sort,
        limit: PAGE_SIZE,
        offset: String(start),
        ...(revealIds && { revealIds }),
        ...filter,
      }
      return `/api/beta/works/${encodeURIComponent(workId)}/public-comments?${new URLSearchParams(query).toString()}`
    },
    { subject: `${workId} ${sort} ${selected}` },
  )
  const asked = [sort, selected, revealIds].join()
  const [{ first, loadedFor }, setFirst] = useState<LoadedFirstPage>({ first: null, loadedFor: asked })
  const now = comments.data?.[0]
  if (now && !comments.loading && (now !== first || asked !== loadedFor)) {
    setFirst({ first: now, loadedFor: asked })
  }
  /**
   * True while another sort order, filter or spoiler loads. The previous comments stay visible meanwhile, but
   * dimmed.
   */
  const stale = comments.loading && first !== null && asked !== loadedFor
  const translation = useCommentTranslationController(first?.translationSettings)

  const total = first && Math.max(first.total, first.items.length)
  const chips = commentFilterChips(first?.sources ?? [], places, locale)
  /** Resets the filter when no comment matches it any more, because its chip has then disappeared. */
  if (first && !stale && chips.every(({ key }) => key !== selected)) setFilter(null)
  const count = chips[0]?.count || (total ?? 0)
  const tellCount = useEffectEvent((counted: number) => onCount?.(counted))
  const known = total !== null
  useEffect(() => {
    if (known) tellCount(count)
  }, [known, count])

  const rows = stale && !now ? first.items : comments.rows
  const arrived = useArrival(first !== null)
  useOnScrollEnd(comments.more !== null, () => comments.more?.())
  const refresh = useStableFunction(comments.reload)
  const reveal = useStableFunction((id: string) => uncover(id, comments.reload))
  const skeleton = <RowsSkeleton count={4} thumb={0} padded={false} />
  const list = rows.map(comment => (
    <WorkCommentRow
      key={comment.id}
      comment={comment}
      places={places}
      creator={creator}
      refresh={refresh}
      onReveal={reveal}
      revealing={revealStateOf(comment.id, comments)}
    />
  ))
  return (
    <CommentTranslationProvider value={translation}>
      <View style={styles.tab}>
        {(total ?? 0) > 0 && (
          <KSectionHead
            title={contentTerm('community', locale)}
            count={commentCountLabel(count, locale, { short: true })}
            action={
              <>
                <KSegmented
                  variant="text"
                  label={message(locale, 'comments.sort')}
                  options={[
                    { value: 'TOP', label: message(locale, 'comments.top') },
                    { value: 'NEWEST', label: message(locale, 'comments.newest') },
                  ]}
                  value={sort}
                  onChange={setSort}
                />
                <WorkCommunitySettings hasComments />
              </>
            }
          />
        )}
        {chips.length > 2 && (
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.filters}
            contentContainerStyle={styles.chips}
          >
            {chips.map(chip => (
              <KChip
                key={chip.key}
                pressed={chip.key === selected}
                count={chip.count}
                onPress={() => setFilter(chip.filter)}
              >
                {chip.label}
              </KChip>
            ))}
          </ScrollView>
        )}
        {(comments.error || rows.length === 0) && <LoadState state={comments} skeleton={skeleton} />}
        {comments.complete && rows.length === 0 && (
          <EmptyShowcase art="comments" title={words('workEmptyTitle')}>
            {words('workEmptyText')}
          </EmptyShowcase>
        )}
        {rows.length > 0 && (
          <View aria-busy={stale} style={stale && styles.stale}>
            {arrived ? <FadingIn>{list}</FadingIn> : list}
          </View>
        )}
        <LoadState state={comments.next} skeleton={skeleton} />
      </View>
    </CommentTranslationProvider>
  )
}

function WorkCommunitySettings({ hasComments }: { hasComments: boolean }) {
  const { viewer, locale } = useVorda()
  const translation = useCommentTranslationItem(hasComments)
  const blocked = {
    key: 'blocked',
    label: message(locale, 'comments.blockedUsers'),
    onPress: () => goTo('/blocked-users'),
  }
  const items = [...(translation ? [translation] : []), ...(viewer?.emailVerified ? [blocked] : [])]
  if (!items.length) return null
  return <ActionMenu testID="community-settings" label={message(locale, 'comments.settings')} items={items} />
}

const styles = StyleSheet.create({
  tab: { gap: theme.space[12] },
  filters: { marginHorizontal: -web.gutter },
  chips: { gap: theme.space[8], paddingHorizontal: web.gutter },
  stale: { opacity: 0.45, pointerEvents: 'none' },
})
