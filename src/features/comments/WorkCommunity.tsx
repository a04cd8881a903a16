import { useEffect, useEffectEvent, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { WorkCommentPage } from '@/contract/comments'
import { commentCountLabel } from '@/copy/labels'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KChip } from '@/design/kit/KChip'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { KSegmented } from '@/design/kit/KSegmented'
import { goTo } from '@/design/navigation/goTo'
import { leadsTo } from '@/design/navigation/leadsTo'
import { ActionMenu } from '@/design/pieces/ActionMenu'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { useOnScrollEnd } from '@/design/screen/useOnScrollEnd'
import { FadingIn } from '@/design/skeleton/FadingIn'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { useArrival } from '@/design/skeleton/useArrival'
import { theme, web } from '@/design/theme'
import { useWorkPosts } from '@/features/channels/useWorkPosts'
import { commentThreadOf, commentThreadPath } from '@/rules/comments/commentThreadPath'
import { commentWords } from '@/rules/comments/commentWords'
import { withRevealed } from '@/rules/comments/revealList'
import {
  commentSource,
  filterChips,
  filterKey,
  type CommentFilter,
  type CommentPlaces,
  type CommentSource,
} from '@/rules/comments/workCommunity'
import { contentTerm } from '@/rules/episodes/episodeNames'
import type { CommentChannel } from './CommentChannel'
import { CommentThread } from './CommentThread'
import { CommentTranslationProvider } from './parts/translation/CommentTranslationProvider'
import { useCommentTranslationController } from './useCommentTranslationController'
import { useCommentTranslationItem } from './parts/translation/useCommentTranslationItem'

type Sort = 'TOP' | 'NEWEST'

interface WorkCommunityProps extends Omit<CommentPlaces, 'posts'> {
  workId: string
  creator: CommentChannel
  onCount?: (count: number) => void
}

/** Everything that people have written on a work, wherever they did. */
export function WorkCommunity({ workId, creator, onCount, ...lists }: WorkCommunityProps) {
  const { locale } = useVorda()
  const { posts } = useWorkPosts(workId)
  const places = { ...lists, posts }
  const [sort, setSort] = useState<Sort>('TOP')
  const [filter, setFilter] = useState<CommentFilter>(null)
  const [offsets, setOffsets] = useState<readonly number[]>([0])
  /** The newest answer to the first page. */
  const [first, setFirst] = useState<WorkCommentPage | null>(null)
  const translation = useCommentTranslationController(first?.translationSettings)

  const total = first && Math.max(first.total, first.items.length)
  const chips = filterChips(first?.sources ?? [], places, locale)
  const count = chips[0]?.count || (total ?? 0)
  const tellCount = useEffectEvent((now: number) => onCount?.(now))
  const known = total !== null
  useEffect(() => {
    if (known) tellCount(count)
  }, [known, count])

  const selected = filterKey(filter)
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
                  onChange={next => {
                    setSort(next)
                    setOffsets([0])
                  }}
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
                onPress={() => {
                  setFilter(chip.filter)
                  setOffsets([0])
                }}
              >
                {chip.label}
              </KChip>
            ))}
          </ScrollView>
        )}
        {offsets.map((offset, place) => (
          <CommentPage
            key={place === 0 ? 'first' : `${sort}:${selected}:${offset}`}
            workId={workId}
            sort={sort}
            filter={filter}
            offset={offset}
            last={place === offsets.length - 1}
            places={places}
            creator={creator}
            onFirst={place === 0 ? setFirst : undefined}
            onMore={next => setOffsets(before => (before.includes(next) ? before : [...before, next]))}
          />
        ))}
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

interface CommentPageProps {
  workId: string
  sort: Sort
  filter: CommentFilter
  offset: number
  /** Only the last page asks for another. */
  last: boolean
  places: CommentPlaces
  creator: CommentChannel
  onFirst: ((page: WorkCommentPage) => void) | undefined
  onMore: (offset: number) => void
}

const PAGE = 20

function CommentPage({
  workId,
  sort,
  filter,
  offset,
  last,
  places,
  creator,
  onFirst,
  onMore,
}: CommentPageProps) {
  const { locale } = useVorda()
  const words = useWords(commentWords)
  const [reveals, setReveals] = useState<readonly string[]>([])
  const query = new URLSearchParams({
    sort,
    limit: String(PAGE),
    offset: String(offset),
    ...(reveals.length > 0 && { revealIds: reveals.join() }),
    ...filter,
  })
  const read = useRead<'publicWorkComments'>(
    `/api/beta/works/${encodeURIComponent(workId)}/public-comments?${query.toString()}`,
  )
  /** Stays on screen, dimmed, while a changed request loads. */
  const [kept, setKept] = useState<WorkCommentPage | null>(null)
  if (read.data && read.data !== kept) setKept(read.data)
  const page = read.data ?? (read.error ? null : kept)
  const stale = !read.data && page !== null

  const tell = useEffectEvent((now: WorkCommentPage) => onFirst?.(now))
  useEffect(() => {
    if (read.data) tell(read.data)
  }, [read.data])

  const next = read.data?.nextOffset ?? null
  useOnScrollEnd(last && next !== null, () => {
    if (next !== null) onMore(next)
  })
  const arrived = useArrival(page !== null)
  if (!page) return <LoadState state={read} skeleton={<RowsSkeleton count={4} thumb={0} padded={false} />} />
  if (onFirst && page.items.length === 0) {
    return (
      <EmptyShowcase art="comments" title={words('workEmptyTitle')}>
        {words('workEmptyText')}
      </EmptyShowcase>
    )
  }
  const comments = page.items.map(comment => {
    const source = commentSource(comment, places, locale)
    const open = source ? () => goTo(source.href) : undefined
    return (
      <CommentThread
        key={comment.id}
        comment={comment}
        threadBase={commentThreadPath(commentThreadOf(comment))}
        creator={creator}
        source={source && <SourceLink source={source} />}
        reply={open}
        jump={open}
        refresh={read.reload}
        reveal={() => setReveals(withRevealed(reveals, comment.id))}
      />
    )
  })
  return (
    <View aria-busy={stale} style={stale && styles.stale}>
      {arrived ? <FadingIn>{comments}</FadingIn> : comments}
    </View>
  )
}

function SourceLink({ source: { kind, title, href } }: { source: CommentSource }) {
  return (
    <Pressable
      {...leadsTo(href)}
      accessibilityLabel={title ? `${kind} · ${title}` : kind}
      hitSlop={REACH}
      style={({ pressed }) => [styles.source, pressed && styles.pressed]}
    >
      <Icon name="play" size={10} color={web.text2} filled />
      <Text numberOfLines={1} style={styles.sourceText}>
        <Text style={styles.kind}>{kind}</Text>
        {title && ` · ${title}`}
      </Text>
      <Icon name="chevron" size={12} color={web.text3} />
    </Pressable>
  )
}

const REACH = { top: 8, bottom: 8 }

const styles = StyleSheet.create({
  tab: { gap: theme.space[12] },
  filters: { marginHorizontal: -web.gutter },
  chips: { gap: theme.space[8], paddingHorizontal: web.gutter },
  stale: { opacity: 0.45, pointerEvents: 'none' },
  source: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: theme.space[6],
    maxWidth: '100%',
  },
  sourceText: { ...appText.caption, flexShrink: 1, color: web.text2 },
  kind: { fontWeight: '700' },
  pressed: { opacity: 0.6 },
})
