import { EventEmitter } from 'expo'
import type {
  AudioTrack,
  VideoPlayer,
  VideoPlayerEvents,
  VideoSource,
  VideoStatus,
  VideoTrack,
} from './types'

/**
 * Elements for the next players, as many as the shorts feed needs. Safari plays sound only in elements that were
 * played or loaded during a press, so the next episode would not start by itself in a new element.
 */
const spareElements = Array.from({ length: 3 }, () => document.createElement('video'))

/** A video player for browsers. Emits the same events in the same order as the phone's player. */
export class BrowserPlayer extends EventEmitter<VideoPlayerEvents> implements VideoPlayer {
  readonly element = spareElements.shift() ?? document.createElement('video')
  status: VideoStatus = 'idle'
  playing = false
  running = false
  loop = false
  /** Has no effect, as browsers decide how much they buffer. */
  bufferOptions = {}
  videoTrack: VideoTrack | null = null
  /** Stays null, as most browsers don't reveal the audio tracks. */
  audioTrack: AudioTrack | null = null
  readonly availableAudioTracks: AudioTrack[] = []
  #interval = 0
  #timer: ReturnType<typeof setInterval> | undefined
  readonly #listenerController = new AbortController()

  constructor() {
    super()
    const { element } = this
    const { signal } = this.#listenerController
    const on = (name: keyof HTMLMediaElementEventMap | 'resize', listener: () => void) =>
      element.addEventListener(name, listener, { signal })

    element.preload = 'auto'
    element.playsInline = true
    on('loadedmetadata', () => {
      this.emit('sourceLoad', { duration: this.duration })
      // Some browsers load only the metadata before the video plays, so a paused video already counts as
      // ready.
      if (element.paused) this.#setStatus('readyToPlay')
    })
    on('canplay', () => this.#setStatus('readyToPlay'))
    on('waiting', () => {
      this.#setStatus('loading')
      this.#setPlaying(false)
    })
    // The video may already be paused when the browser reports that it plays.
    on('playing', () => this.#setPlaying(!element.paused))
    on('pause', () => {
      if (!element.ended) this.#setPlaying(false)
    })
    on('emptied', () => this.#setPlaying(false))
    on('ended', () => this.#handleEnd())
    on('error', () => this.#setStatus('error', element.error?.message ?? ''))
    on('ratechange', () => this.emit('playbackRateChange', { playbackRate: element.playbackRate }))
    on('resize', () => this.#updateVideoTrack())
    const pauseIfHidden = () => {
      if (document.hidden) element.pause()
    }
    document.addEventListener('visibilitychange', pauseIfHidden, { signal })
  }

  get currentTime() {
    return this.element.currentTime
  }
  set currentTime(seconds) {
    this.element.currentTime = seconds
  }

  get duration() {
    return this.element.duration || 0
  }

  get playbackRate() {
    return this.element.playbackRate
  }
  set playbackRate(rate) {
    // Browsers reset `playbackRate` to `defaultPlaybackRate` when the source changes.
    this.element.defaultPlaybackRate = rate
    this.element.playbackRate = rate
  }

  get muted() {
    return this.element.muted
  }
  set muted(muted) {
    this.element.muted = muted
  }

  get timeUpdateEventInterval() {
    return this.#interval
  }
  set timeUpdateEventInterval(seconds) {
    this.#interval = seconds
    clearInterval(this.#timer)
    if (seconds <= 0) return
    this.#timer = setInterval(
      () => this.emit('timeUpdate', { currentTime: this.currentTime }),
      seconds * 1000,
    )
  }

  play() {
    this.running = true
    // A video usually starts during a press.
    for (const element of spareElements) element.load()
    this.element.play().catch(() => {
      // Browsers don't play sound before the first touch. The player stays paused until then.
    })
  }

  pause() {
    this.running = false
    this.element.pause()
  }

  async replaceAsync(source: VideoSource | null) {
    if (source) this.element.src = source.uri
    else this.#removeSource()
    this.#setStatus(source ? 'loading' : 'idle')
    // If the previous source was playing, the new one plays at once.
    if (source && this.running && !document.hidden) this.play()
  }

  release() {
    this.#listenerController.abort()
    clearInterval(this.#timer)
    this.#removeSource()
    this.element.remove()
    // The next player starts with these values.
    this.muted = false
    this.playbackRate = 1
    spareElements.push(this.element)
  }

  #removeSource() {
    this.element.removeAttribute('src')
    this.element.load()
  }

  #setStatus(status: VideoStatus, message?: string) {
    if (status === this.status) return
    this.status = status
    this.emit('statusChange', { status, error: message === undefined ? undefined : { message } })
  }

  #setPlaying(isPlaying: boolean) {
    if (isPlaying === this.playing) return
    this.playing = isPlaying
    this.emit('playingChange', { isPlaying })
  }

  #handleEnd() {
    this.emit('playToEnd')
    if (this.loop) {
      this.currentTime = 0
      this.play()
      return
    }
    this.#setStatus('idle')
    this.#setPlaying(false)
  }

  #updateVideoTrack() {
    const { videoWidth: width, videoHeight: height } = this.element
    this.videoTrack = width > 0 && height > 0 ? { size: { width, height } } : null
    this.emit('videoTrackChange', { videoTrack: this.videoTrack })
  }
}
