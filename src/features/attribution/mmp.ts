import { api } from '@/client/api'
import { random } from '@/platform/random'
import {
  createMmpPlaybackObserver,
  type ObservedVideo,
  type PlaybackObserver,
} from '@/rules/attribution/createMmpPlaybackObserver'
import type { Checkout, MmpHub } from './parts/createMmpHub'

export type { ObservedVideo, PlaybackObserver } from '@/rules/attribution/createMmpPlaybackObserver'

/** Comes with the measurement, which waits for the first page. A build that measures nothing never has one. */
let hub: MmpHub | null = null

export const connectMmp = (next: MmpHub) => void (hub = next)

/** The measurement of what people do in the app. It never fails, and without consent it does nothing. */
export const mmp = {
  canTrack: (name: string): boolean => hub?.mmp.canTrack(name) ?? false,
  /** True once the event is on its way. */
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

/** Ties a store purchase to the campaign that led to it, where that may be measured. "No" ends the purchase. */
export const prepareMmpCheckout = async (checkout: Checkout): Promise<boolean> =>
  (await hub?.prepareMmpCheckout(api, checkout)) ?? true
