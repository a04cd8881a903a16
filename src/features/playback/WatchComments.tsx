import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { afterFrame } from '@/design/navigation/afterFrame'
import { useCommentAndThanksParams } from '@/design/navigation/useCommentAndThanksParams'
import { WRITING_SCRIM } from '@/design/sheet/sheetLook'
import type { CommentChannel } from '@/features/comments/CommentChannel'
import { CommentsSheet } from '@/features/comments/CommentsSheet'
import { forgetInterruptedComments, useShouldReopenComments } from './parts/interruptedComments'
import { useCommentLayoutValue } from '@/features/comments/useCommentLayoutValue'
import { ThanksDialog } from '@/features/thanks/ThanksDialog'
import { ThanksPolicyProvider, useThanksPolicyContext } from '@/features/thanks/ThanksPolicyProvider'
import { keyboard } from '@/platform/keyboard'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import type { CommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { WatchWorkspaceContext, type WatchDetailsEntry, type WatchWorkspace } from './parts/WatchWorkspace'
import { WatchDetailsSheet } from './WatchDetailsSheet'
import { useFirstRenderDone } from './WatchDataProvider'

export interface WatchCommentsProps {
  /** Id of the episode or special video. For a special video, pass its `thread`, too. */
  episodeId: string
  thread?: CommentThreadRef
  workSlug: string
  episodeTitle: string
  channel: CommentChannel | null
  /** Called with true while comments, details or the Thanks dialog cover the page. */
  onOpenChange?: (open: boolean) => void
  /**
   * Returns the scene that plays now, to attach to a comment. Null while it is unknown which media version is
   * playing.
   */
  currentScene?: () => CommunityAnchor | null
  onSeek?: (seconds: number) => void
  layoutStore: CommentLayoutStore
  /** True when a Thanks can be sent from the comment field. */
  thanksEntry?: boolean
  sheetHeight?: number
  children?: ReactNode
}

interface WatchCommentsWorkspaceProps extends Omit<WatchCommentsProps, 'children' | 'thread'> {
  thread: CommentThreadRef
  topComments: WatchWorkspace['topComments']
  /** Receives the functions that open the comments and the details. */
  ref: Ref<Omit<WatchWorkspace, 'topComments'>>
}

/** Wraps the page of a video, and renders what opens over it: comments, details and the Thanks dialog. */
export function WatchComments({ children, ...props }: WatchCommentsProps) {
  const { viewer } = useVorda()
  const thread: CommentThreadRef = props.thread ?? { kind: 'EPISODE', id: props.episodeId }
  const topComments = useRead<'episodeComments' | 'clipComments' | 'postComments'>(
    `${commentThreadPath(thread)}/comments?limit=1&offset=0&sort=TOP`,
  )
  const sheets = useRef<Omit<WatchWorkspace, 'topComments'>>(null)
  const firstRenderDone = useFirstRenderDone()
  const workspace: WatchWorkspace = {
    topComments,
    open: () => sheets.current?.open(),
    openDetails: entry => sheets.current?.openDetails(entry),
  }
  return (
    <ThanksPolicyProvider>
      <WatchWorkspaceContext value={workspace}>
        {children}
        {/* This page stays mounted when another video starts. The new key closes what was open for the
            previous video. */}
        {firstRenderDone && (
          <WatchCommentsWorkspace
            key={`${viewer?.id}:${thread.id}`}
            {...props}
            thread={thread}
            topComments={topComments}
            ref={sheets}
          />
        )}
      </WatchWorkspaceContext>
    </ThanksPolicyProvider>
  )
}

/** Renders the sheets of a video's page: the comments, the details and the Thanks dialog. */
function WatchCommentsWorkspace({
  episodeId,
  thread,
  workSlug,
  episodeTitle,
  channel,
  onOpenChange,
  currentScene,
  onSeek,
  layoutStore,
  thanksEntry = true,
  sheetHeight,
  topComments,
  ref,
}: WatchCommentsWorkspaceProps) {
  const { params, drop: removeParam } = useCommentAndThanksParams()
  const isEpisode = thread.kind === 'EPISODE'
  const urlOpensThanks = isEpisode && params.thanks === '1'
  const thanksAvailable = useThanksPolicyContext()?.available === true
  const [commentsOpen, setCommentsOpen] = useState(Boolean(params.comment))
  // Reopens the comments when the player was remounted while they were open.
  const shouldReopen = useShouldReopenComments(thread, commentsOpen)
  const [handledReopen, setHandledReopen] = useState(false)
  if (handledReopen !== shouldReopen) {
    setHandledReopen(shouldReopen)
    if (shouldReopen) setCommentsOpen(true)
  }
  const [thanksVisible, setThanksVisible] = useState(urlOpensThanks)
  // True while the comments close, before the Thanks dialog opens.
  const [thanksNext, setThanksNext] = useState(false)
  // Increases when the viewer asks for a new Thanks in the comment field.
  const [entryRequest, setEntryRequest] = useState(0)
  const [details, setDetails] = useState<WatchDetailsEntry | null>(null)
  const [detailsOpen, setDetailsOpen] = useState(false)

  // Opens the comments or the Thanks dialog when the URL changes to ask for them.
  const [handledParams, setHandledParams] = useState({ comment: params.comment, thanks: urlOpensThanks })
  if (handledParams.comment !== params.comment || handledParams.thanks !== urlOpensThanks) {
    setHandledParams({ comment: params.comment, thanks: urlOpensThanks })
    if (params.comment && handledParams.comment !== params.comment) setCommentsOpen(true)
    if (urlOpensThanks && !handledParams.thanks) setThanksVisible(true)
  }

  const writing = useCommentLayoutValue(layoutStore, state => state.writing === 'comment') && commentsOpen
  const isAnyOpen = commentsOpen || detailsOpen || thanksVisible || thanksNext
  const tellOpen = useEffectEvent((isOpen: boolean) => onOpenChange?.(isOpen))
  // Calls `onOpenChange` one frame later, so that an opening sheet appears before the page resizes the video.
  useEffect(() => {
    let isCurrent = true
    void afterFrame().then(() => {
      if (isCurrent) tellOpen(isAnyOpen)
    })
    return () => void (isCurrent = false)
  }, [isAnyOpen])
  // Tells the page on unmount that nothing covers it any more, because the page may stay mounted.
  useEffect(() => () => tellOpen(false), [])

  function closeComments({ thenThanks = false } = {}) {
    setCommentsOpen(false)
    setThanksNext(thenThanks)
    forgetInterruptedComments()
    removeParam('comment')
  }
  /** Opens the Thanks dialog, but closes the comments first. */
  function showThanks() {
    if (commentsOpen) closeComments({ thenThanks: true })
    else setThanksVisible(true)
  }
  /** Called when the viewer asks for a Thanks in the comment field. */
  function composerThanks() {
    if (!thanksAvailable) return
    setEntryRequest(entryRequest + 1)
    showThanks()
  }

  useImperativeHandle(ref, () => ({
    open: () => {
      setDetailsOpen(false)
      setCommentsOpen(true)
    },
    openDetails: (entry: WatchDetailsEntry) => {
      setDetails(entry)
      closeComments()
      setDetailsOpen(true)
    },
  }))
  return (
    <>
      {writing && <Pressable aria-hidden onPress={keyboard.dismiss} style={styles.scrim} />}
      <CommentsSheet
        open={commentsOpen}
        thread={thread}
        channel={channel ?? undefined}
        total={topComments.data?.total ?? null}
        currentScene={currentScene}
        onSeek={onSeek}
        height={sheetHeight}
        layoutStore={layoutStore}
        onComposerThanks={thanksEntry && isEpisode ? composerThanks : undefined}
        onHidden={() => {
          if (!thanksNext) return
          setThanksNext(false)
          setThanksVisible(true)
        }}
        onClose={() => {
          closeComments()
          void topComments.reload()
        }}
      />
      <WatchDetailsSheet
        details={details}
        open={detailsOpen}
        height={sheetHeight}
        onClose={() => setDetailsOpen(false)}
      />
      {isEpisode && (
        <ThanksDialog
          visible={thanksVisible}
          episodeId={episodeId}
          workSlug={workSlug}
          episodeTitle={episodeTitle}
          currentScene={currentScene}
          newEntryRequest={entryRequest}
          onPendingRecovery={showThanks}
          onClose={() => {
            setThanksVisible(false)
            removeParam('thanks')
          }}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  scrim: { ...StyleSheet.absoluteFill, zIndex: 11, ...WRITING_SCRIM },
})
