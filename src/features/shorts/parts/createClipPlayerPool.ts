import type { ClipFeedItem } from '@/contract/catalog'
import type { VideoPlayer, VideoSource } from '@/platform/video'
import { createStore } from '@/rules/createStore'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { clipPlayerAssignments, clipPlayerSlot } from '@/rules/shorts/clipPager'

export type PooledClip = Pick<ClipFeedItem, 'id' | 'mediaRevision' | 'sourceKind' | 'streamUrl'>

/** The position at which a clip was playing when the players were closed, so that it can resume there. */
export interface SavedClipPosition {
  id: string
  revision: string
  seconds: number
}

export type SavedClipPositions = (SavedClipPosition | null)[]

interface Slot {
  player: VideoPlayer
  /** Loads a source. Resolves to false when the player was already released. */
  replace: (source: VideoSource) => Promise<boolean>
  /** Id of the clip that the player should show. */
  assigned: string | null
  /** Id of the clip that is ready to play. */
  loaded: string | null
  /** Id of the clip whose source the player got last. A player error counts for this clip. */
  sourceClip: string | null
  queue: ReturnType<typeof createTaskQueue>
}

/** A snapshot of the players. Each change creates a new one. */
export interface ClipPlayers {
  /** Returns the player of the clip at `index`, or null if the clip has none or is still loading. */
  player: (index: number) => VideoPlayer | null
  failed: (index: number) => boolean
  retry: (index: number) => void
  /**
   * Starts the clip on screen if the browser or phone had prevented it from playing. Returns true if it did
   * so.
   */
  resume: () => boolean
}

export const EMPTY_CLIP_PLAYERS: ClipPlayers = Object.freeze({
  player: () => null,
  failed: () => false,
  retry: () => {},
  resume: () => false,
})

const revisionOf = ({ mediaRevision, streamUrl, sourceKind }: PooledClip) =>
  JSON.stringify([mediaRevision ?? null, streamUrl, sourceKind])

interface PoolOptions {
  players: readonly Pick<Slot, 'player' | 'replace'>[]
  resolve: (clip: PooledClip) => Promise<VideoSource>
  /** The positions at which clips resume. The caller keeps them, so that the next pool can use them. */
  positions?: SavedClipPositions
}

/** Shares a few players among all clips: the clip on screen plays, and its neighbours are preloaded. */
export function createClipPlayerPool({ players, resolve, positions = [] }: PoolOptions) {
  const slots: Slot[] = players.map(player => ({
    ...player,
    assigned: null,
    loaded: null,
    sourceClip: null,
    queue: createTaskQueue(),
  }))
  let items: readonly PooledClip[] = []
  let active = 0
  // Ids of the clips that failed to load or play. Only `retry` removes an id, so the clip still shows its
  // error when the viewer scrolls back to it.
  let failedIds: ReadonlySet<string> = new Set()
  let closed = false
  let settings = { playing: false, muted: false }
  const store = createStore(EMPTY_CLIP_PLAYERS)

  function readyAt(index: number): VideoPlayer | null {
    const id = items[index]?.id
    const slot = slots[clipPlayerSlot(index)]
    return id && slot?.loaded === id && !failedIds.has(id) ? slot.player : null
  }

  /** Plays the clip on screen and pauses all others. */
  function play() {
    const activePlayer = settings.playing ? readyAt(active) : null
    for (const { player } of slots) {
      player.muted = settings.muted
      if (player === activePlayer) player.play()
      else player.pause()
    }
  }

  /**
   * Plays or pauses the players, then stores a new snapshot of them. Earlier snapshots are not modified,
   * because components re-render only when they get a new object.
   */
  function updatePlayers() {
    play()
    const clips = items
    const failedNow = failedIds
    const playersByIndex = new Map(
      clipPlayerAssignments(active, items.length).map(({ index }) => [index, readyAt(index)]),
    )
    store.set({
      player: index => playersByIndex.get(index) ?? null,
      failed: index => failedNow.has(clips[index]?.id ?? ''),
      retry,
      resume,
    })
  }

  function fail(id: string) {
    if (closed) return
    failedIds = new Set([...failedIds, id])
    updatePlayers()
  }

  slots.forEach(slot => {
    slot.player.addListener('statusChange', ({ status }) => {
      // Not `assigned`, because the player may still contain the previous clip's video.
      if (status === 'error' && slot.sourceClip) fail(slot.sourceClip)
    })
  })

  /** Seeks to the position at which the previous player of this slot was closed, if it showed this clip. */
  function restorePosition({ player }: Slot, slotIndex: number, clip: PooledClip) {
    const savedPosition = positions[slotIndex]
    if (savedPosition?.id === clip.id && savedPosition.revision === revisionOf(clip)) {
      // The player may not know the duration yet.
      const maxSeconds = player.duration > 0 ? player.duration : Infinity
      player.currentTime = Math.max(0, Math.min(savedPosition.seconds, maxSeconds))
    }
    // Saved positions are only for the first clip that each player loads.
    positions[slotIndex] = null
  }

  async function load(slot: Slot, slotIndex: number, clip: PooledClip) {
    /** False when the slot has been assigned to another clip meanwhile, or the players were closed. */
    const isCurrent = () => !closed && slot.assigned === clip.id
    if (!isCurrent()) return
    try {
      const source = await resolve(clip)
      if (!isCurrent()) return
      slot.sourceClip = clip.id
      const isLoaded = await slot.replace(source)
      if (!isLoaded || !isCurrent()) return
    } catch {
      if (isCurrent()) fail(clip.id)
      return
    }
    restorePosition(slot, slotIndex, clip)
    slot.loaded = clip.id
    updatePlayers()
  }

  /** Gives the clip on screen and its neighbours a player each, and starts to load them. */
  function assign() {
    for (const { index, slot: slotIndex } of clipPlayerAssignments(active, items.length)) {
      const clip = items[index]
      const slot = slots[slotIndex]
      if (!clip || !slot || slot.assigned === clip.id) continue
      slot.assigned = clip.id
      slot.player.pause()
      slot.loaded = null
      void slot.queue(() => load(slot, slotIndex, clip))
    }
  }

  function resume(): boolean {
    const player = readyAt(active)
    if (!player || player.playing || player.status !== 'readyToPlay') return false
    player.play()
    return true
  }

  function retry(index: number): void {
    const clip = items[index]
    const slot = slots[clipPlayerSlot(index)]
    if (!clip || !slot) return
    // Without this, `assign` would skip the clip.
    slot.assigned = null
    failedIds = new Set([...failedIds].filter(id => id !== clip.id))
    assign()
    updatePlayers()
  }

  return {
    get: store.get,
    subscribe: store.subscribe,

    show(clips: readonly PooledClip[], index: number): void {
      items = clips
      active = index
      assign()
      updatePlayers()
    },

    run(playing: boolean, muted: boolean): void {
      settings = { playing, muted }
      play()
    },

    /** Saves the positions of the clips. The caller releases the players. */
    close(): void {
      closed = true
      slots.forEach(({ assigned, loaded, player }, slotIndex) => {
        const clip = items.find(({ id }) => id === loaded)
        if (!clip || clip.id !== assigned || player.status !== 'readyToPlay') return
        const seconds = player.currentTime
        if (Number.isFinite(seconds))
          positions[slotIndex] = { id: clip.id, revision: revisionOf(clip), seconds }
      })
    },
  }
}
