import { ClientError } from '@/client/http/ClientError'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { RetryQueue } from '@/client/retryQueue'
import type { Playback } from '@/contract/works'
import { errorCodeOf } from '@/copy/errorKind'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import type { AppActivity } from '@/platform/appActivity'
import type { Network } from '@/platform/network'
import { createStore } from '@/rules/createStore'
import { isRunning, type PlayingEpisode } from '@/features/playback/episodeHandoff'
import { episodeStart } from '@/rules/playback/episodeProgress'
import type { MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { createGuestEpisodeResume } from '@/rules/watch/createGuestEpisodeResume'
import { VIEW_AFTER_SECONDS } from '@/rules/watch/createViewRecorder'
import { playbackSaveWarning } from '@/rules/watch/playbackSaveWarning'
import type { PlaybackStartup } from '@/rules/watch/playbackStartup'

/** The service's leave to play one episode, and what its player reports to. */
export interface EpisodeGrant {
  key: string
  /** It starts where the viewer stopped. */
  playback: Playback
  /** Of a signed-in viewer. */
  progress?: ProgressSession
  /** Takes the position at each save, and whether the viewer has it playing. */
  remember: (seconds: number, playing: boolean) => void
  startup: PlaybackStartup
  /** The episode plays already, and its player has to go on with it. */
  passedOn?: PlayingEpisode
  /** The viewer of this page has seen its end, or had it paused when their session ended. */
  paused?: boolean
  /** Shown on, but not played, until a new grant takes its place. */
  suspended?: true
}

/** For whom which episode is asked. */
export interface GrantRequest {
  /** Tells one request from another; what belongs to another key is never shown. */
  key: string
  id: string
  /** Null for a guest. */
  viewerId: string | null
  locale: UiLocale
}

export interface GrantState {
  grant: EpisodeGrant | null
  /** The sentence of the last failure. */
  error: string | null
  /** There is no such episode, so that asking again is no use. */
  missing: boolean
  saveWarning: { key: string; text: string } | null
}

interface GrantServices {
  activity: AppActivity
  network: Pick<Network, 'onReconnect'>
  retryQueue: Pick<RetryQueue, 'add'>
  ask(request: GrantRequest, signal: AbortSignal): Promise<Playback>
  openProgress(viewerId: string, playback: Playback): ProgressSession
  /** Told how far a guest has come. */
  beginAsGuest(episodeId: string, seconds: number): void
  /** Drops a wish to watch anything else than this episode. */
  observe(request: GrantRequest): void
  /** The episode as it plays already, when its grant is still good. */
  findPlaying(request: GrantRequest): PlayingEpisode | null
  /** Where the mini player stopped, once. */
  takeResume(...place: [string, MiniPlayerTarget['mediaVersionId'], string | null]): number | null
  beginStartup(): PlaybackStartup
}

/** Holds the grant of one watch screen: asked for in front, suspended in the background, gone when covered. */
export function createEpisodeGrants(services: GrantServices) {
  const { activity, network, retryQueue } = services
  const store = createStore<GrantState>({ grant: null, error: null, missing: false, saveWarning: null })
  /** The player's own way to pause and save, while there is a player. */
  const suspend: { current: () => Promise<void> } = { current: async () => {} }
  /** Late work asks whether it still concerns what is shown. */
  let currentKey = ''
  let saves: Promise<unknown> = Promise.resolve()
  /** How the viewer has left the episode. They find it like that again, also as a guest whose session has ended. */
  let left: { key: string; playback: Playback; seconds: number; playing: boolean } | null = null
  let guest = { key: '', resume: createGuestEpisodeResume() }
  let cycle: { request: GrantRequest; end(covered: boolean): void } | null = null

  const change = (next: Partial<GrantState>) => store.set({ ...store.get(), ...next })

  function dropWarning() {
    if (store.get().saveWarning) change({ saveWarning: null })
  }

  async function savePosition({ key, locale }: GrantRequest) {
    try {
      await suspend.current()
      dropWarning()
    } catch (error) {
      if (key === currentKey) change({ saveWarning: { key, text: playbackSaveWarning(error, locale) } })
    }
  }

  function begin(request: GrantRequest) {
    const { key, id, viewerId, locale } = request
    if (guest.key !== key) guest = { key, resume: createGuestEpisodeResume() }
    const { resume } = guest
    let epoch = 0
    let asking: AbortController | null = null
    let startup: PlaybackStartup | null = null
    let unfollow = () => {}
    /** The last request found no way to the service. */
    let cutOff = false

    /** What the player saves here still counts as the guest's place, which is why that ends after it. */
    function stop() {
      epoch += 1
      asking?.abort()
      startup?.cancel()
      unfollow()
      const saved = savePosition(request)
      resume.suspend()
      saves = Promise.all([saves, saved])
    }

    function open(answer: Playback, progress: ProgressSession | undefined) {
      const asGuest = progress ? null : resume.authorize(answer)
      const playback = asGuest?.playback ?? answer
      if (progress) followSaves(progress)
      return {
        playback,
        progress,
        remember(seconds: number, playing: boolean) {
          left = { key, playback, seconds, playing }
          if (!asGuest) return
          services.beginAsGuest(id, seconds)
          asGuest.remember(seconds)
        },
      }
    }

    /** Only once: what is rented again after that is to be seen. */
    function takeLeft({ episodeId, mediaVersionId }: Playback) {
      const before = left
      left = null
      const isSame =
        before?.playback.episodeId === episodeId && before.playback.mediaVersionId === mediaVersionId
      return isSame ? before : null
    }

    function pause() {
      stop()
      const { grant } = store.get()
      if (grant && !grant.suspended) change({ grant: { ...grant, suspended: true } })
    }

    /** The player saves along the way as well. What the session says first is no news. */
    function followSaves(progress: ProgressSession) {
      let known = false
      unfollow = progress.subscribe(saved => {
        if (known && saved !== 'failed') dropWarning()
        known = true
      })
    }

    async function granted(answer: Playback, timing: PlaybackStartup, isCurrent: () => boolean) {
      const progress = viewerId === null ? undefined : services.openProgress(viewerId, answer)
      const saved = progress ? await progress.ready : answer.progressSeconds
      if (!isCurrent()) return
      const before = takeLeft(answer)
      const parked = services.takeResume(id, answer.mediaVersionId, viewerId)
      const reached = viewerId === null ? (parked ?? before?.seconds) : parked
      const place = progress?.isOvertaken ? saved : (reached ?? saved)
      const progressSeconds = Math.min(place, answer.durationSeconds)
      progress?.adoptResume(progressSeconds)
      const playback = { ...answer, progressSeconds }
      const content = open(playback, progress)
      timing.mark('grant')
      /** A pause on the way is among the viewer's intents, which know whether it has played elsewhere since. */
      const onTheWay =
        before?.key === key && episodeStart(progressSeconds, answer.durationSeconds) >= VIEW_AFTER_SECONDS
      change({ grant: { key, ...content, startup: timing, paused: before?.playing === false && !onTheWay } })
    }

    /** Nothing has to be asked for what goes on from the mini player. */
    function goOn(passedOn: PlayingEpisode, timing: PlaybackStartup) {
      const { progress, managed } = passedOn
      const handedOver = services.takeResume(id, passedOn.playback.mediaVersionId, viewerId)
      const reached = isRunning(passedOn) ? managed.player.currentTime : handedOver
      const progressSeconds = reached ?? passedOn.playback.progressSeconds
      const playback = { ...passedOn.playback, progressSeconds }
      const content = open(playback, progress)
      change({ grant: { key, ...content, startup: timing, passedOn } })
    }

    async function acquire() {
      pause()
      cutOff = false
      if (store.get().error !== null) change({ error: null })
      const started = epoch
      const isCurrent = () => epoch === started && activity.isActive()
      if (!isCurrent()) return
      const timing = services.beginStartup()
      startup = timing
      await saves
      if (!isCurrent()) return
      services.observe(request)
      const playing = services.findPlaying(request)
      if (playing) {
        goOn(playing, timing)
        return
      }
      const controller = new AbortController()
      asking = controller
      timing.mark('request')
      try {
        const answer = await services.ask(request, controller.signal)
        if (isCurrent()) await granted(answer, timing, isCurrent)
      } catch (error) {
        if (epoch !== started) return
        /** Once the app knows who else is signed in, it asks as them. Where nobody else is, it asks again. */
        if (errorCodeOf(error) === 'SESSION_CHANGED') {
          retryQueue.add(store, async () => isCurrent() && acquire())
          return
        }
        const status = error instanceof ClientError ? error.status : null
        cutOff = status === 0
        change({ grant: null, error: errorMessage(error, locale), missing: status === 404 })
      }
    }

    const stops = [
      activity.onChange(active => (active ? void acquire() : pause())),
      network.onReconnect(() => {
        if (cutOff) void acquire()
      }),
    ]
    cycle = {
      request,
      end(covered) {
        cycle = null
        stops.forEach(unsubscribe => unsubscribe())
        stop()
        /** A stage without a player stays in sight below what lies over it, such as the way to sign in. */
        const { grant } = store.get()
        const stays = covered && grant?.playback.source === null
        if (grant && !stays) change({ grant: null })
      },
    }
    void acquire()
  }

  return {
    get: store.get,
    subscribe: store.subscribe,
    /** The player puts its own way to pause and save here. */
    suspend,
    setKey(key: string): void {
      currentKey = key
      if (cycle) return
      /** The page was covered: whoever comes back to it as somebody else finds nothing of the one before. */
      left = null
      suspend.current = async () => {}
    },
    /** Keeps a grant until the returned function is called. */
    hold(request: GrantRequest): () => void {
      begin(request)
      return () => cycle?.end(true)
    },
    /** Drops the grant and asks anew. */
    renew() {
      const held = cycle
      if (!held) return
      held.end(false)
      begin(held.request)
    },
  }
}
