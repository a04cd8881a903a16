import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { WorkCommentPage } from '@/contract/comments'
import { commentCountLabel } from '@/copy/labels'
import { message } from '@/copy/message'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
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
  firstPage: WorkCommentPage | null
  /** The sort order, filter and spoilers that `firstPage` was loaded with. */
  loadedFor: string
}

/** All comments on a work, including those on its episodes, shorts and posts. */
export function WorkCommunity(props: WorkCommunityProps) {
  const { viewer, locale } = useVorda()
  return <Community key={`${viewer?.id} ${locale}`} {...props} />
}

/**
 * Loads the comments on a work. While another sort order, filter or spoiler loads, `rows` still has the
 * previous comments and `isStale` is true.
 */
function useWorkComments(workId: string, sort: Sort, filter: CommentFilter) {
  const { revealIds, reveal: revealSpoiler, revealStateOf } = useRevealedSpoilers()
  const selectedKey = commentFilterKey(filter)
  const pages = usePages<'publicWorkComments'>(
    offset => {
      const query = {
        sort,
        limit: PAGE_SIZE,
        offset: String(offset),
        ...(revealIds && { revealIds }),
        ...filter,
      }
      return `/api/beta/works/${encodeURIComponent(workId)}/public-comments?${new URLSearchParams(query).toString()}`
    },
    { subject: `${workId} ${sort} ${selectedKey}` },
  )
  const requestKey = [sort, selectedKey, revealIds].join()
  // The latest first page that has loaded, and its `requestKey`.
  const [{ firstPage, loadedFor }, setFirstPage] = useState<LoadedFirstPage>({
    firstPage: null,
    loadedFor: requestKey,
  })
  const page = pages.data?.[0]
  if (page && !pages.loading && (page !== firstPage || requestKey !== loadedFor)) {
    setFirstPage({ firstPage: page, loadedFor: requestKey })
  }
  const isStale = pages.loading && firstPage !== null && requestKey !== loadedFor
  return {
    pages,
    firstPage,
    isStale,
    rows: isStale && !page ? firstPage.items : pages.rows,
    reveal: (id: string) => revealSpoiler(id, pages.reload),
    revealStateOf,
  }
}

function Community({ workId, creator, onCount, ...content }: WorkCommunityProps) {
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const { posts } = useWorkPosts(workId)
  const commentableContent = { ...content, posts }
  const [sort, setSort] = useState<Sort>('TOP')
  const [filter, setFilter] = useState<CommentFilter>(null)
  const { pages, firstPage, isStale, rows, reveal, revealStateOf } = useWorkComments(workId, sort, filter)
  const translation = useCommentTranslationController(firstPage?.translationSettings)

  const total = firstPage && Math.max(firstPage.total, firstPage.items.length)
  const selectedKey = commentFilterKey(filter)
  const chips = commentFilterChips(firstPage?.sources ?? [], commentableContent, locale)
  // Resets the filter when no comment matches it any more, because its chip has then disappeared.
  if (firstPage && !isStale && chips.every(({ key }) => key !== selectedKey)) setFilter(null)
  // The first chip counts the comments of all sources.
  const count = chips[0]?.count || (total ?? 0)
  const reportCount = useEffectEvent((newCount: number) => onCount?.(newCount))
  const hasTotal = total !== null
  useEffect(() => {
    if (hasTotal) reportCount(count)
  }, [hasTotal, count])

  const arrived = useArrival(firstPage !== null)
  useOnScrollEnd(pages.more !== null, () => pages.more?.())
  const refresh = useStableFunction(pages.reload)
  const onReveal = useStableFunction(reveal)
  const skeleton = <RowsSkeleton count={4} thumb={0} padded={false} />
  const commentRows = rows.map(comment => (
    <WorkCommentRow
      key={comment.id}
      comment={comment}
      content={commentableContent}
      creator={creator}
      refresh={refresh}
      onReveal={onReveal}
      revealing={revealStateOf(comment.id, pages)}
    />
  ))
  return (
    <CommentTranslationProvider value={translation}>
      <View style={styles.tab}>
        {(total ?? 0) > 0 && <CommunityHead count={count} sort={sort} onSortChange={setSort} />}
        {/* With only one source, its chip would show the same comments as the chip for all. */}
        {chips.length > 2 && <FilterChips chips={chips} selectedKey={selectedKey} onChange={setFilter} />}
        {(pages.error || rows.length === 0) && <LoadState state={pages} skeleton={skeleton} />}
        {pages.complete && rows.length === 0 && (
          <EmptyShowcase art="comments" title={say('workEmptyTitle')}>
            {say('workEmptyText')}
          </EmptyShowcase>
        )}
        {rows.length > 0 && (
          <View aria-busy={isStale} style={isStale && styles.stale}>
            {arrived ? <FadingIn>{commentRows}</FadingIn> : commentRows}
          </View>
        )}
        <LoadState state={pages.next} skeleton={skeleton} />
      </View>
    </CommentTranslationProvider>
  )
}

interface CommunityHeadProps {
  count: number
  sort: Sort
  onSortChange: (sort: Sort) => void
}

function CommunityHead({ count, sort, onSortChange }: CommunityHeadProps) {
  const { locale } = useVorda()
  return (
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
            onChange={onSortChange}
          />
          <WorkCommunitySettings />
        </>
      }
    />
  )
}

interface FilterChipsProps {
  chips: ReturnType<typeof commentFilterChips>
  selectedKey: string
  onChange: (filter: CommentFilter) => void
}

const FilterChips = ({ chips, selectedKey, onChange }: FilterChipsProps) => (
  <KChips scroll layout={styles.filters} lineLayout={styles.chips}>
    {chips.map(chip => (
      <KChip
        key={chip.key}
        pressed={chip.key === selectedKey}
        count={chip.count}
        onPress={() => onChange(chip.filter)}
      >
        {chip.label}
      </KChip>
    ))}
  </KChips>
)

/** Unlike `CommentSettings`, this menu offers the blocked users only to viewers with a verified email. */
function WorkCommunitySettings() {
  const { viewer, locale } = useVorda()
  const translationItem = useCommentTranslationItem()
  const blockedUsersItem = {
    key: 'blocked',
    label: message(locale, 'comments.blockedUsers'),
    onPress: () => goTo('/blocked-users'),
  }
  const items = [
    ...(translationItem ? [translationItem] : []),
    ...(viewer?.emailVerified ? [blockedUsersItem] : []),
  ]
  if (!items.length) return null
  return <ActionMenu testID="community-settings" label={message(locale, 'comments.settings')} items={items} />
}

const styles = StyleSheet.create({
  tab: { gap: theme.space[12] },
  filters: { marginHorizontal: -web.gutter },
  chips: { paddingHorizontal: web.gutter },
  stale: { opacity: 0.45, pointerEvents: 'none' },
})
