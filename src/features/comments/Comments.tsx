import { useDeferredValue, useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, Text, View, type LayoutChangeEvent, type TextInput } from 'react-native'
import { useLoad } from '@/client/useLoad'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KCard } from '@/design/kit/KCard'
import { KChip } from '@/design/kit/KChip'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { goTo } from '@/design/navigation/goTo'
import { usePageParams } from '@/design/navigation/usePageParams'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { FadingIn } from '@/design/skeleton/FadingIn'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { useArrival } from '@/design/skeleton/useArrival'
import { theme, web } from '@/design/theme'
import { ThanksButton } from '@/features/thanks/ThanksButton'
import { keyboard } from '@/platform/keyboard'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { commentWords } from '@/rules/comments/commentWords'
import { countWithPosted, rowsWithPosted } from '@/rules/comments/postedComments'
import { CommentCard } from './CommentCard'
import type { CommentChannel } from './CommentChannel'
import { CommentComposer, type CommentComposerProps, type PendingComment } from './CommentComposer'
import { CommentSettings } from './CommentSettings'
import { CommentThread, type CommentThreadProps } from './CommentThread'
import { ComposerDock } from './parts/ComposerDock'
import { PageEnd, SheetList } from './parts/SheetList'
import { PostedContext, useNewPosted, usePosted } from './parts/PostedComments'
import { useReveals } from './parts/useReveals'
import { CommentTranslationProvider } from './parts/translation/CommentTranslationProvider'
import { useStableFunction } from './parts/useStableFunction'
import { useCommentTranslationController } from './useCommentTranslationController'

type Sort = 'TOP' | 'NEWEST'

export interface CommentsProps extends Pick<
  CommentComposerProps,
  'askScene' | 'currentScene' | 'onComposerThanks'
> {
  thread: CommentThreadRef
  /** On a page with more to read, what the comments are about. */
  title?: string
  channel?: CommentChannel
  /** The list fills a sheet and scrolls by itself. Otherwise it is a part of a page that scrolls. */
  sheet?: boolean
  compact?: boolean
  thanks?: boolean
  onThanks?: () => void
  onSeek?: (seconds: number) => void
  onTotal?: (total: number) => void
  /** Told the height in which the first comment can be read. */
  onRequiredHeight?: (height: number) => void
  /** Told whether the viewer is writing above the keyboard. */
  onDockChange?: (docked: boolean) => void
  onComposerHeight?: (height: number) => void
  /** How far the list ends above the foot of the window. */
  dockBottom?: number
  /** Each new value puts the cursor into the composer. */
  focus?: unknown
}

/** The sheet has slid in by then. */
const FOCUS_AFTER_MS = 300
const PREFIX_GAP = 32

/** The comments below a video or a post, with the place where the viewer writes one. */
export function Comments({
  thread,
  title,
  channel,
  sheet = false,
  compact = false,
  thanks = !compact,
  onThanks,
  onSeek,
  currentScene,
  askScene,
  onComposerThanks,
  onTotal,
  onRequiredHeight,
  onDockChange,
  onComposerHeight,
  dockBottom = 0,
  focus,
}: CommentsProps) {
  const { viewer, locale } = useVorda()
  const words = useWords(commentWords)
  const viewerId = viewer?.id ?? null
  const threadBase = commentThreadPath(thread)
  const [sort, setSort] = useState<Sort>('TOP')
  const { revealIds, reveal: uncover, failureOf } = useReveals()
  const [replyTo, setReplyTo] = useState<string | null>(null)
  const [sending, setSending] = useState<PendingComment | null>(null)
  const [docked, setDocked] = useState(false)
  const input = useRef<TextInput>(null)

  /* What is read */

  const pages = usePages<'episodeComments' | 'clipComments' | 'postComments'>(
    start =>
      `${threadBase}/comments?limit=20&offset=${start}&sort=${sort}${revealIds && `&revealIds=${revealIds}`}`,
    { subject: `${threadBase} ${sort}` },
  )
  const { rows: items, next } = pages
  const page = pages.data?.[0] ?? null
  const linkedId = usePageParams().params.comment
  const linked = useLoad<CommunityComment>(
    linkedId && `/api/beta/comments/${encodeURIComponent(linkedId)}${revealIds && `?revealIds=${revealIds}`}`,
    viewerId,
    linkedId ?? undefined,
  )
  const newlyPosted = useNewPosted()
  const posted = usePosted(newlyPosted, items)
  const rows = rowsWithPosted(posted, null, items)
  /** A further page is drawn bit by bit, while the list goes on scrolling. */
  const drawn = useDeferredValue(rows.length)
  const total = page ? countWithPosted(page.total, posted, null) : null

  const [settings, setSettings] = useState(page?.translationSettings)
  const latest = page?.translationSettings
  if (latest && JSON.stringify(latest) !== JSON.stringify(settings)) setSettings(latest)
  const translation = useCommentTranslationController(latest ?? settings)

  /** Stays while another order loads, so that the controls for the order do. */
  const identity = [threadBase, viewerId, locale].join('|')
  const [memory, setMemory] = useState({ identity, has: false })
  const has = page ? (total ?? 0) > 0 || items.length > 0 : memory.identity === identity && memory.has
  if (memory.identity !== identity || memory.has !== has) setMemory({ identity, has })
  const hasComments = has && !pages.error

  const tellTotal = useEffectEvent((now: number) => onTotal?.(now))
  useEffect(() => {
    if (total !== null) tellTotal(total)
  }, [total])

  /* Writing */

  const writable = page !== null && page.writeAccess !== 'PURCHASE_REQUIRED'
  if (!writable && replyTo !== null) setReplyTo(null)
  if (!writable && docked) setDocked(false)
  /** The composer that would have told of the end is gone. */
  if (!writable && sending) setSending(null)
  useEffect(() => {
    if (!writable) keyboard.dismiss()
  }, [writable])
  const tellDock = useEffectEvent((now: boolean) => onDockChange?.(now))
  useEffect(() => tellDock(docked), [docked])
  /** There is a field only once the first page has come. */
  const focusedFor = useRef<unknown>(null)
  useEffect(() => {
    if (focus == null || !writable || focusedFor.current === focus) return
    const timer = setTimeout(() => {
      focusedFor.current = focus
      input.current?.focus()
    }, FOCUS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [focus, writable])

  const replied = [...posted.map(({ comment }) => comment), ...items].find(({ id }) => id === replyTo)
  const countBefore = (parentId: string | null) =>
    parentId === null ? (page?.total ?? 0) : (items.find(({ id }) => id === parentId)?.replyCount ?? 0)
  const composer = writable ? (
    <CommentComposer
      thread={thread}
      creator={channel}
      parentId={replyTo}
      replyName={replied && commentAuthorName(replied, locale)}
      currentScene={currentScene}
      askScene={askScene}
      sheet={sheet}
      inputRef={input}
      onPosted={(comment, again) => {
        newlyPosted.add(comment, countBefore(comment.parentId) - (again ? 1 : 0))
        setReplyTo(null)
      }}
      onCancel={() => setReplyTo(null)}
      onSending={setSending}
      onRestoreParent={setReplyTo}
      onFocusChange={focused => {
        if (sheet) setDocked(focused)
      }}
      onComposerThanks={onComposerThanks}
    />
  ) : page ? (
    <View style={styles.locked}>
      <Icon name="lock" size={16} color={web.text2} />
      <Text style={styles.quiet}>{message(locale, 'comments.episodePurchaseRequired')}</Text>
    </View>
  ) : pages.error ? null : (
    <RowsSkeleton count={1} thumb={36} padded={false} />
  )

  /* What is shown */

  const reveal = useStableFunction((id: string) =>
    uncover(id, async () => void (await Promise.all([pages.reload(), linked.reload()]))),
  )
  function answer(id: string) {
    setReplyTo(id)
    input.current?.focus()
  }

  const [prefixHeight, setPrefixHeight] = useState(0)
  const [composerHeight, setComposerHeight] = useState(0)
  const [firstHeight, setFirstHeight] = useState(0)
  const required = firstHeight > 0 ? prefixHeight + firstHeight + composerHeight + PREFIX_GAP : 0
  const tellRequired = useEffectEvent((now: number) => onRequiredHeight?.(now))
  useEffect(() => {
    if (required) tellRequired(required)
  }, [required])

  const arrived = useArrival(page !== null)
  const thanksButton = thread.kind === 'EPISODE' && thanks && onThanks && <ThanksButton onPress={onThanks} />
  const linkedCard = linked.data && (
    <KCard tone={sheet ? 'surface2' : 'surface1'}>
      <Text accessibilityRole="header" style={styles.linked}>
        {words('linked')}
      </Text>
      <CommentCard
        comment={linked.data}
        creator={channel}
        refresh={linked.reload}
        reveal={() => linked.data && reveal(linked.data.id)}
        revealError={failureOf(linked.data.id, linked.error)}
        reply={writable ? () => linked.data && setReplyTo(linked.data.parentId ?? linked.data.id) : undefined}
        onSeek={onSeek}
        onDeleted={newlyPosted.remove}
      />
    </KCard>
  )
  const refresh = useStableFunction(pages.reload)
  const seek = useStableFunction((seconds: number) => onSeek?.(seconds))
  const threads = rows
    .slice(0, drawn)
    .map((comment, place) => (
      <Row
        key={comment.id}
        comment={comment}
        threadBase={threadBase}
        creator={channel}
        refresh={refresh}
        onReveal={reveal}
        revealError={failureOf(comment.id, pages.error)}
        onReply={writable ? answer : undefined}
        onSeek={onSeek && seek}
        onDeleted={newlyPosted.remove}
        onRequiredHeight={sheet && place === 0 ? setFirstHeight : undefined}
      />
    ))
  const asFirst = {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setFirstHeight(nativeEvent.layout.height),
  }
  const loading = (
    <LoadState
      state={pages}
      skeleton={page ? undefined : <RowsSkeleton count={3} thumb={36} padded={false} />}
    />
  )
  const list = (
    <>
      {pages.error && !page ? <View {...asFirst}>{loading}</View> : loading}
      {page && rows.length === 0 && !sending && (
        <View {...asFirst}>
          <EmptyShowcase compact raised={sheet} art="comments" title={words('emptyTitle')}>
            {words(thread.kind === 'POST' ? 'emptyPostText' : 'emptyText')}
          </EmptyShowcase>
        </View>
      )}
      {sending && (
        <View style={styles.sending}>
          <Text style={styles.sent}>{sending.body}</Text>
          <Text style={styles.quiet}>{words('posting')}</Text>
        </View>
      )}
      {arrived ? <FadingIn>{threads}</FadingIn> : threads}
      {next.loading && <Spinner diameter={theme.space[24]} color={theme.accent} />}
      {next.error && (
        <KTextButton tone="strong" onPress={() => void next.reload()}>
          {message(locale, 'community.retry')}
        </KTextButton>
      )}
    </>
  )
  const more = drawn < rows.length ? null : pages.more
  const around = (children: ReactNode) => (
    <CommentTranslationProvider value={translation}>
      <PostedContext value={newlyPosted}>{children}</PostedContext>
    </CommentTranslationProvider>
  )

  if (sheet) {
    return around(
      <View style={styles.sheet}>
        <SheetList more={more} sending={sending !== null && sending.parentId === null}>
          <View
            onLayout={({ nativeEvent }) => setPrefixHeight(nativeEvent.layout.height)}
            style={styles.prefix}
          >
            <View style={styles.chips}>
              {hasComments &&
                (['TOP', 'NEWEST'] as const).map(order => (
                  <KChip key={order} pressed={sort === order} onPress={() => setSort(order)}>
                    {message(locale, order === 'TOP' ? 'comments.top' : 'comments.newest')}
                  </KChip>
                ))}
              {thanksButton}
              <CommentSettings chip hasComments={hasComments} />
            </View>
            {linkedCard}
          </View>
          {list}
        </SheetList>
        {composer && (
          <ComposerDock
            docked={docked}
            bottom={dockBottom}
            onBlur={() => input.current?.blur()}
            onHeight={height => {
              onComposerHeight?.(height)
              if (!docked) setComposerHeight(height)
            }}
          >
            {composer}
          </ComposerDock>
        )}
      </View>,
    )
  }
  const other = sort === 'TOP' ? 'NEWEST' : 'TOP'
  return around(
    <View style={styles.panel}>
      <PageEnd more={more} />
      <View style={styles.head}>
        <KSectionHead
          title={title ?? message(locale, 'comments.title')}
          count={replyTo === null && total !== null ? total : undefined}
          action={
            hasComments && (
              <KTextButton
                accessibilityLabel={message(locale, 'comments.sort')}
                onPress={() => setSort(other)}
              >
                {message(locale, sort === 'TOP' ? 'community.topComments' : 'community.newestFirst')}
              </KTextButton>
            )
          }
          layout={styles.title}
        />
        <CommentSettings hasComments={hasComments} />
      </View>
      {thanksButton}
      {viewer?.emailVerified && (
        <KTextButton onPress={() => goTo('/blocked-users')}>
          {message(locale, 'comments.blockedUsers')}
        </KTextButton>
      )}
      {linkedCard}
      {composer}
      {list}
    </View>,
  )
}

interface RowProps extends Omit<CommentThreadProps, 'reveal' | 'reply'> {
  onReveal: (id: string) => void
  onReply?: (id: string) => void
}

/** Drawn anew only when something of its own has changed, however long the list has become. */
function Row({ onReveal, onReply, ...thread }: RowProps) {
  const { id } = thread.comment
  return <CommentThread {...thread} reveal={() => onReveal(id)} reply={onReply && (() => onReply(id))} />
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  prefix: { gap: theme.space[12] },
  chips: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  linked: { ...appText.labelMedium, color: web.text2 },
  panel: {
    gap: theme.space[12],
    paddingTop: theme.space[20],
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: web.line,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  title: { flex: 1 },
  locked: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8], minHeight: 44 },
  quiet: { ...appText.label, flexShrink: 1, color: web.text2 },
  sending: { gap: theme.space[4], paddingVertical: theme.space[12], opacity: 0.7 },
  sent: { ...appText.body, color: web.text1 },
})
