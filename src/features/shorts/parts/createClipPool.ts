import type { ClipFeedItem } from '@/contract/catalog'
import type { VideoPlayer, VideoSource } from '@/platform/video'
import { createStore } from '@/rules/createStore'
import { CLIP_PLAYER_SLOTS, clipPlayerAssignments, clipPlayerSlot, clipRole } from '@/rules/shorts/clipPager'

export type PooledClip = Pick<ClipFeedItem, 'id' | 'mediaRevision' | 'sourceKind' | 'streamUrl'>

/** Where the clip of a player stood when the players last went away. */
export interface ClipPosition {
  id: string
  revision: string
  seconds: number
}

export type ClipPositions = (ClipPosition | null)[]

interface Slot {
  player: VideoPlayer
  /** False when the player had gone before. */
  replace: (source: VideoSource) => Promise<boolean>
  /** The clip that it is to show. */
  assigned: string | null
  /** The clip whose source it was given last: an error is that clip's. */
  given: string | null
  queue: Promise<void>
}

interface PoolState {
  /** By player, the clip that is ready in it. */
  loaded: readonly (string | null)[]
  failed: ReadonlySet<string>
}

const revisionOf = ({ mediaRevision, streamUrl, sourceKind }: PooledClip) =>
  JSON.stringify([mediaRevision ?? null, streamUrl, sourceKind])

const NONE_LOADED: readonly (string | null)[] = Array.from({ length: CLIP_PLAYER_SLOTS }, () => null)

interface PoolOptions {
  players: readonly Pick<Slot, 'player' | 'replace'>[]
  resolve: (clip: PooledClip) => Promise<VideoSource>
  /** Outlives the players. */
  positions: ClipPositions
}

/** A few players for all clips: the one on screen plays, and its neighbours wait loaded. */
export function createClipPool({ players, resolve, positions }: PoolOptions) {
  const slots: Slot[] = players.map(player => ({
    ...player,
    assigned: null,
    given: null,
    queue: Promise.resolve(),
  }))
  const store = createStore<PoolState>({ loaded: NONE_LOADED, failed: new Set() })
  let items: readonly PooledClip[] = []
  let active = 0
  let closed = false
  let wish = { playing: false, muted: false }

  function update(change: Partial<PoolState>) {
    store.set({ ...store.get(), ...change })
    play()
  }
  const setLoaded = (place: number, id: string | null) =>
    update({ loaded: store.get().loaded.with(place, id) })
  function fail(id: string) {
    if (!closed) update({ failed: new Set([...store.get().failed, id]) })
  }

  slots.forEach(slot => {
    slot.player.addListener('statusChange', ({ status }) => {
      if (status === 'error' && slot.given) fail(slot.given)
    })
  })

  async function load(slot: Slot, place: number, clip: PooledClip) {
    const current = () => !closed && slot.assigned === clip.id
    if (!current()) return
    try {
      const source = await resolve(clip)
      if (!current()) return
      slot.given = clip.id
      if (!(await slot.replace(source)) || !current()) return
    } catch {
      if (current()) fail(clip.id)
      return
    }
    const saved = positions[place]
    if (saved?.id === clip.id && saved.revision === revisionOf(clip)) {
      const { duration } = slot.player
      slot.player.currentTime = Math.max(0, duration > 0 ? Math.min(saved.seconds, duration) : saved.seconds)
    }
    positions[place] = null
    setLoaded(place, clip.id)
  }

  function assign() {
    for (const { index, slot: place } of clipPlayerAssignments(active, items.length)) {
      const clip = items[index]
      const slot = slots[place]
      if (!clip || !slot || slot.assigned === clip.id) continue
      slot.assigned = clip.id
      slot.player.pause()
      setLoaded(place, null)
      slot.queue = slot.queue.then(() => load(slot, place, clip))
    }
  }

  const readyAt = (index: number) => {
    const clip = items[index]
    const { loaded, failed } = store.get()
    const place = clipPlayerSlot(index)
    return clip !== undefined && loaded[place] === clip.id && !failed.has(clip.id) ? place : null
  }

  /** Only the clip on screen ever plays. */
  function play() {
    const playingPlace = wish.playing ? readyAt(active) : null
    slots.forEach(({ player }, place) => {
      player.muted = wish.muted
      if (place === playingPlace) player.play()
      else player.pause()
    })
  }

  return {
    get: store.get,
    subscribe: store.subscribe,

    show(clips: readonly PooledClip[], index: number): void {
      items = clips
      active = index
      assign()
      play()
    },

    run(playing: boolean, muted: boolean): void {
      wish = { playing, muted }
      play()
    },

    /** Starts the clip on screen where the system had held it back, and tells whether it did. */
    resume(): boolean {
      const place = readyAt(active)
      const player = place === null ? undefined : slots[place]?.player
      if (!player || player.playing || player.status !== 'readyToPlay') return false
      player.play()
      return true
    },

    /** The player that shows a clip, or null while it has none. */
    player(index: number): VideoPlayer | null {
      const place = clipRole(index, active) ? readyAt(index) : null
      return place === null ? null : (slots[place]?.player ?? null)
    },

    retry(index: number): void {
      const clip = items[index]
      const place = clipPlayerSlot(index)
      const slot = slots[place]
      if (!clip || !slot) return
      slot.assigned = null
      const failed = new Set(store.get().failed)
      failed.delete(clip.id)
      update({ loaded: store.get().loaded.with(place, null), failed })
      assign()
    },

    /** Notes where the clips stand; the players end with whoever holds them. */
    close(): void {
      closed = true
      slots.forEach(({ assigned, player }, place) => {
        const clip = items.find(({ id }) => id === store.get().loaded[place])
        if (!clip || clip.id !== assigned || player.status !== 'readyToPlay') return
        const seconds = player.currentTime
        if (Number.isFinite(seconds)) positions[place] = { id: clip.id, revision: revisionOf(clip), seconds }
      })
    },
  }
}

export type ClipPool = ReturnType<typeof createClipPool>
