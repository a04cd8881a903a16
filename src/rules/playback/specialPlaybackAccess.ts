import type { PublicWorkSpecial, PublicWorkVideo, WorkDetail } from '@/contract/works'
import { contentAgeLocked } from '@/rules/episodes/ageLock'
import { itemsOf } from '@/rules/watch/stageEpisode'

/** A trailer or special video, which needs no purchase. */
export type SpecialVideo = PublicWorkVideo | PublicWorkSpecial

/** Why a video does not play. Used as the `message` of the error that is passed to the `failed` callback. */
type SpecialFailure = 'SPECIAL_UNAVAILABLE' | 'ADULT_VERIFICATION_REQUIRED' | 'SPECIAL_PLAYBACK_FAILED'

export interface SpecialVideoRequests {
  /** Loads the slug of the video's work, when the link does not contain it. */
  workSlug(signal: AbortSignal): Promise<string>
  work(slug: string, signal: AbortSignal): Promise<WorkDetail>
  specials(workId: string, signal: AbortSignal): Promise<readonly PublicWorkSpecial[]>
  videos(workId: string, signal: AbortSignal): Promise<readonly PublicWorkVideo[]>
  /** True when the viewer has proved their age. Never called for a guest. */
  isVerified(signal: AbortSignal): Promise<boolean>
}

interface SpecialAccessOptions {
  id: string
  /** The work's slug; empty when the link does not contain it. */
  slug: string
  /** Null for a guest. */
  viewer: string | null
  read: SpecialVideoRequests
  /** Removes the video from the page. */
  clear(): void
  loaded(video: SpecialVideo, detail: WorkDetail): void
  failed(error: unknown): void
  /** Called when `id` belongs to an episode, which plays on the watch page. */
  episode(): void
}

const refusal = (code: SpecialFailure) => new Error(code)

/** Checks whether a video may be played, each time its page comes to the front. */
export function specialPlaybackAccess(options: SpecialAccessOptions) {
  const {
    id,
    slug,
    viewer,
    read,
    clear: hideVideo,
    loaded: showVideo,
    failed: showError,
    episode: openEpisodePage,
  } = options
  const state = { focused: false, foreground: false, disposed: false }
  let currentRequest: AbortController | null = null

  function stop() {
    currentRequest?.abort()
    currentRequest = null
    hideVideo()
  }

  async function findVideo(detail: WorkDetail, signal: AbortSignal): Promise<SpecialVideo | undefined> {
    const isWanted = (video: SpecialVideo) => video.id === id
    const specials = await read.specials(detail.work.id, signal)
    const video = specials.find(isWanted) ?? (await read.videos(detail.work.id, signal)).find(isWanted)
    const isShort = video?.kind === 'CLIP' // shorts play on a page of their own
    return !isShort && video?.workId === detail.work.id ? video : undefined
  }

  async function needsAgeCheck(video: SpecialVideo, { work }: WorkDetail, signal: AbortSignal) {
    if (video.ageLocked !== undefined) return video.ageLocked
    if (!contentAgeLocked(video, work.rating)) return false
    return viewer === null || !(await read.isVerified(signal))
  }

  /** Returns the function that shows the result. Throws if the video may not be played. */
  async function loadResult(signal: AbortSignal): Promise<() => void> {
    if (!id) throw refusal('SPECIAL_UNAVAILABLE')
    const detail = await read.work(slug || (await read.workSlug(signal)), signal)
    const isEpisode = itemsOf(detail).some(item => item.id === id)
    if (isEpisode) return openEpisodePage
    const video = await findVideo(detail, signal)
    if (video && (await needsAgeCheck(video, detail, signal))) throw refusal('ADULT_VERIFICATION_REQUIRED')
    if (!video?.streamUrl) throw refusal('SPECIAL_UNAVAILABLE')
    return () => showVideo(video, detail)
  }

  async function start() {
    stop()
    if (state.disposed || !state.focused || !state.foreground) return
    const controller = new AbortController()
    currentRequest = controller
    const isCurrent = () => currentRequest === controller
    try {
      const showResult = await loadResult(controller.signal)
      if (isCurrent()) showResult()
    } catch (error) {
      if (isCurrent()) showError(error)
    }
  }

  function setFlag(flag: 'focused' | 'foreground', on: boolean) {
    if (state.disposed) return
    state[flag] = on
    if (on) void start()
    else stop()
  }

  return {
    focus: (on: boolean) => setFlag('focused', on),
    foreground: (on: boolean) => setFlag('foreground', on),
    dispose(): void {
      if (state.disposed) return
      state.disposed = true
      stop()
    },
  }
}
