import { useRef, useState } from 'react'
import { findCachedData } from '@/client/load/findCachedData'
import { READS } from '@/client/load/readPatterns'
import { useRefetchUntilAnswered } from '@/client/load/useRefetchUntilAnswered'
import { readPath, useWorkDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { useMmpContentView } from '@/features/attribution/useMmpContentView'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { WatchDataProvider } from '@/features/playback/WatchDataProvider'
import { ChargeToast } from '@/features/rentals/ChargeToast'
import { RentalSheet } from '@/features/rentals/RentalSheet'
import { useWatchRental } from '@/features/rentals/useWatchRental'
import { miniPlayerTarget } from '@/rules/watch/miniPlayerTarget'
import { stageDiscussion, stageEpisode } from '@/rules/watch/stageEpisode'
import type { EpisodeHandle } from '../parts/episode/EpisodePlayerProps'
import { FullscreenHost, PageOverlay } from '../parts/page/FullscreenHost'
import { StageInfo } from '../parts/page/StageInfo'
import { PORTRAIT_ASPECT, useKnownAspect } from '../parts/page/videoAspects'
import { LeavePageButton } from '../parts/LeavePageButton'
import { ReportPlaybackLink } from '../parts/ReportPlaybackLink'
import { LockedWatch } from '../parts/stages/LockedWatch'
import { PlayingStage } from '../parts/stages/PlayingStage'
import { ScheduledDiscussionNote } from '../parts/stages/ScheduledDiscussionNote'
import { ScheduledWatch } from '../parts/stages/ScheduledWatch'
import { SwitchingStage } from '../parts/stages/SwitchingStage'
import { UnavailableWatch } from '../parts/stages/UnavailableWatch'
import { WatchNotices } from '../parts/WatchNotices'
import { useEpisodeGrant } from '../useEpisodeGrant'
import { WatchFrame } from '../WatchFrame'

/** Returns the slug of an already loaded work that contains the episode, or null. */
const cachedWorkSlug = (id: string) =>
  findCachedData<WorkDetail>(READS.work, work => stageEpisode({ episodeId: id }, work) !== null)?.work.slug ??
  null

/** The page of one episode: its player, or a notice that says why it does not play. */
export function WatchScreen({ id }: { id: string }) {
  const { viewer, locale } = useVorda()
  const { grant, playback, error, missing, saveWarning, suspend, renew, requestKey } = useEpisodeGrant(id)

  // Slug of the work whose details are shown. It is kept between two episodes, so that the details stay
  // visible while the next one loads. At first it comes from a cached work that contains the episode.
  const [lastSlug, setLastSlug] = useState(() => cachedWorkSlug(id))
  const workSlug = playback?.workSlug ?? lastSlug
  if (workSlug !== lastSlug) setLastSlug(workSlug)
  const { data: work, error: workError, status } = useWorkDetail(workSlug)
  useRefetchUntilAnswered(workSlug && readPath.work(workSlug, locale), status)
  // True once the work has failed to load. The page then no longer waits for the release date and the lists.
  const [workFailed, setWorkFailed] = useState(false)
  if (workError !== null && !workFailed) setWorkFailed(true)
  const isSpecial = work?.specials?.some(item => item.id === id)
  useMmpContentView(playback && work?.work.id, id, isSpecial)

  const rental = useWatchRental({ playback, work, requestKey, renew })

  const playerHandleRef = useRef<EpisodeHandle | null>(null)
  /** Hands the playing episode over to the mini player. Returns null if there is none. */
  function minimize() {
    const playerHandle = playerHandleRef.current
    if (!playerHandle || !playback || !work) return null
    const target = miniPlayerTarget(playback, work, viewer?.id ?? null, playerHandle.snapshot())
    playerHandle.handOver()
    return target
  }

  const item = stageEpisode({ episodeId: id }, work)
  // True while the episode loads and the details of its work are already known.
  const switching = !playback && !error && workSlug !== null && work !== null
  const hasSource = Boolean(playback?.source)
  // While the episode loads, the data of its work already says whether the viewer may watch it. The
  // placeholder then has the height of the player or notice that follows.
  const access = playback?.access ?? (switching ? item?.access : null)
  const showsPlayer = playback ? hasSource : access?.state === 'FREE' || access?.state === 'ENTITLED'
  const hasDiscussion = access != null && stageDiscussion({ access }, work)
  const aspect = useKnownAspect(workSlug ?? '') ?? PORTRAIT_ASPECT
  // While the episode loads, the page shows what is already known about it.
  const shownPlayback = playback ?? (switching && { episodeId: id, workSlug, title: item?.title ?? '' })

  // True once a video has started on this page. Stays true for the next episode, because the lists below the
  // player stay the same.
  const [firstFrameShown, setFirstFrameShown] = useState(false)
  // True once the viewer has touched the page. The lists then no longer wait for the video's first frame.
  const [touched, setTouched] = useState(false)

  function renderStage() {
    if (!grant || !playback) return <SwitchingStage playerFollows={showsPlayer} />
    if (playback.source) {
      return (
        <PlayingStage
          grant={grant}
          work={work}
          id={id}
          suspend={suspend}
          renew={renew}
          handleRef={playerHandleRef}
          onFirstFrame={() => setFirstFrameShown(true)}
        />
      )
    }
    switch (playback.access.state) {
      case 'LOCKED':
        return (
          <LockedWatch
            playback={playback}
            work={work}
            id={id}
            rent={rental.rent}
            rentBusy={rental.rentBusy}
          />
        )
      case 'COMING_SOON':
        return <ScheduledWatch work={work} loading={!work && !workFailed} id={id} />
      default:
        return <UnavailableWatch playback={playback} work={work} />
    }
  }

  return (
    <WatchDataProvider
      thread={{ kind: 'EPISODE', id }}
      workId={work?.work.id}
      videoLoading={!touched && (switching || (hasSource && !firstFrameShown))}
    >
      <FullscreenHost
        waiting={hasSource || switching}
        overlay={<ChargeToast charge={rental.charge} onDone={rental.clearCharge} />}
      >
        <WatchFrame
          testID="watch-screen"
          pinned={showsPlayer || hasDiscussion}
          scrollKey={id}
          minimize={minimize}
          onTouchStart={() => setTouched(true)}
        >
          {(saveWarning || error || !playback) && (
            <WatchNotices
              saveWarning={saveWarning}
              error={error}
              loading={!playback && !error && !switching}
              belowBackButton={!hasSource}
              isOnlyContent={!playback}
              onRetry={missing ? null : renew}
            />
          )}
          {shownPlayback && (
            <StageInfo
              episodeId={id}
              workSlug={shownPlayback.workSlug}
              episodeTitle={shownPlayback.title}
              channel={work?.creator ?? null}
              aspect={showsPlayer ? aspect : null}
              stage={renderStage()}
            >
              {playback?.access.state === 'COMING_SOON' && <ScheduledDiscussionNote />}
              <WatchInfo playback={shownPlayback} detail={work} />
              {playback && <ReportPlaybackLink id={id} listsFailed={workFailed} />}
            </StageInfo>
          )}
          {!hasSource && <LeavePageButton label="header.back" />}
          {!shownPlayback && <PageOverlay />}
          <RentalSheet {...rental.sheet} />
        </WatchFrame>
      </FullscreenHost>
    </WatchDataProvider>
  )
}
