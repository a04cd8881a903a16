import { useRef, useState } from 'react'
import { findRead } from '@/client/load/findRead'
import { READS } from '@/client/load/readPatterns'
import { useWorkDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { goTo } from '@/design/navigation/goTo'
import { useMmpContentView } from '@/features/attribution/useMmpContentView'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { WatchReads } from '@/features/playback/WatchReads'
import { ChargeToast } from '@/features/rentals/ChargeToast'
import { RentalSheet } from '@/features/rentals/RentalSheet'
import { useWatchRental } from '@/features/rentals/useWatchRental'
import { lockedAction } from '@/rules/watch/lockedAction'
import { miniPlayerTarget } from '@/rules/watch/miniPlayerTarget'
import { stageDiscussion, stageEpisode } from '@/rules/watch/stageEpisode'
import type { EpisodeLeave } from '../parts/episode/EpisodePlayerProps'
import { FullscreenHost } from '../parts/page/FullscreenHost'
import { LeaveButton } from '../parts/LeaveButton'
import { ReportPlaybackLink } from '../parts/ReportPlaybackLink'
import { LockedWatch } from '../parts/stages/LockedWatch'
import { PlayingStage } from '../parts/stages/PlayingStage'
import { ScheduledWatch } from '../parts/stages/ScheduledWatch'
import { SwitchingStage } from '../parts/stages/SwitchingStage'
import { UnavailableWatch } from '../parts/stages/UnavailableWatch'
import { WatchNotices } from '../parts/WatchNotices'
import { useEpisodeGrant } from '../useEpisodeGrant'
import { WatchFrame } from '../WatchFrame'

/** The slug of the work that the viewer has just seen the episode in. */
const seenWorkOf = (id: string) =>
  findRead<WorkDetail>(READS.work, work => stageEpisode({ episodeId: id }, work) !== null)?.work.slug ?? null

/** One episode: its player, or the stage that says why it does not play and what leads on. */
export function WatchScreen({ id }: { id: string }) {
  const { viewer } = useVorda()
  const { grant, playback, error, missing, saveWarning, suspend, renew, requestKey } = useEpisodeGrant(id)

  /** Outlives the grant, so that the way to the next episode has the work's panel. Who comes from the work has it too. */
  const [lastSlug, setLastSlug] = useState(() => seenWorkOf(id))
  const workSlug = playback?.workSlug ?? lastSlug
  if (workSlug !== lastSlug) setLastSlug(workSlug)
  const work = useWorkDetail(workSlug).data ?? null
  const special = work?.specials?.some(item => item.id === id)
  useMmpContentView(playback && work?.work.id, id, special)

  const rental = useWatchRental({ playback, work, requestKey, renew })
  const toast = <ChargeToast charge={rental.charge} onDone={rental.clearCharge} />

  const leaveRef = useRef<EpisodeLeave | null>(null)
  /** What plays goes on in the mini player. */
  function minimize() {
    const leave = leaveRef.current
    if (!leave || !playback || !work) return null
    const target = miniPlayerTarget(playback, work, viewer?.id ?? null, leave.snapshot())
    leave.passOn()
    return target
  }

  const switching = !playback && !error && workSlug !== null && work !== null
  const playing = Boolean(playback?.source)
  const [pictured, setPictured] = useState(false)
  /** Whoever has a finger on the page may go down to the lists, and waits for no picture. */
  const [touched, setTouched] = useState(false)
  const report = <ReportPlaybackLink id={id} />

  function stage() {
    if (!grant || !playback) return null
    if (playback.source) {
      return (
        <PlayingStage
          grant={grant}
          work={work}
          id={id}
          suspend={suspend}
          renew={renew}
          overlay={toast}
          leaveRef={leaveRef}
          onFirstFrame={() => setPictured(true)}
        >
          <WatchInfo playback={playback} detail={work} />
          {report}
        </PlayingStage>
      )
    }
    switch (playback.access.state) {
      case 'LOCKED': {
        const action = lockedAction({
          playback,
          id,
          signedIn: viewer !== null,
          rent: rental.rent,
          rentBusy: rental.rentBusy,
          navigate: goTo,
        })
        return <LockedWatch playback={playback} work={work} action={action} footer={report} />
      }
      case 'COMING_SOON':
        return <ScheduledWatch playback={playback} work={work} id={id} footer={report} />
      default:
        return (
          <>
            <UnavailableWatch playback={playback} work={work} />
            {report}
          </>
        )
    }
  }

  return (
    <WatchReads
      thread={{ kind: 'EPISODE', id }}
      workId={work?.work.id}
      awaited={!touched && (switching || (playing && !pictured))}
    >
      <FullscreenHost waiting={playing || switching}>
        <WatchFrame
          testID="watch-screen"
          pinned={playback !== null && (playing || stageDiscussion(playback, work))}
          scrollKey={id}
          minimize={minimize}
          onTouchStart={() => setTouched(true)}
        >
          {(saveWarning || error || !playback) && (
            <WatchNotices
              saveWarning={saveWarning}
              error={error}
              loading={!playback && !error && !switching}
              below={!playing}
              alone={!playback}
              onRetry={missing ? null : renew}
            />
          )}
          {switching && <SwitchingStage id={id} workSlug={workSlug} work={work} />}
          {stage()}
          {!playing && <LeaveButton label="header.back" />}
          {!playing && toast}
          <RentalSheet {...rental.sheet} />
        </WatchFrame>
      </FullscreenHost>
    </WatchReads>
  )
}
