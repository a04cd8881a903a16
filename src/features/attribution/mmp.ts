import { api } from '@/client/api'
import { random } from '@/platform/random'
import {
  createMmpPlaybackObserver,
  type ObservedVideo,
  type PlaybackObserver,
} from '@/rules/attribution/createMmpPlaybackObserver'
import type { Checkout, MmpHub } from './parts/createMmpHub'

export type { ObservedVideo, PlaybackObserver } from '@/rules/attribution/createMmpPlaybackObserver'

/** Null until measurement starts, and in builds that measure nothing. */
let hub: MmpHub | null = null

export const setMmpHub = (next: MmpHub) => void (hub = next)

/**
 * Reports what viewers do in the app to the measurement service, if they have consented. Failures are
 * ignored.
 */
export const mmp = {
  canTrack: (name: string): boolean => hub?.mmp.canTrack(name) ?? false,
  /** Resolves to true when the event was sent. */
  track: async (name: string, payload: object): Promise<boolean> =>
    (await hub?.mmp.track(name, payload)) ?? false,
}

export const mmpPlayback = (video: ObservedVideo): PlaybackObserver =>
  createMmpPlaybackObserver({
    ...video,
    enabled: () => mmp.canTrack('playback_started'),
    uuid: random.uuid,
    track: mmp.track,
  })

/**
 * Links a store purchase to the campaign that led to it. Resolves to false if another viewer has signed in
 * meanwhile. The purchase must then stop.
 */
export const prepareMmpCheckout = async (checkout: Checkout): Promise<boolean> =>
  (await hub?.prepareMmpCheckout(api, checkout)) ?? true
