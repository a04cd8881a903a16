import type { ComponentType } from 'react'
import type { CastClient, CastSession, CastSessionManager } from '@/rules/playback/castReceiver'

export interface TvClient extends CastClient {
  play(): Promise<unknown>
  pause(): Promise<unknown>
  /** Seeks to `position` in seconds, or by that many seconds if `relative` is true. */
  seek(move: { position: number; relative?: boolean }): Promise<unknown>
}

export type TvSession = CastSession &
  Readonly<{
    client: TvClient
    /** The name that the owner has given the TV. */
    deviceName(): Promise<string | null>
  }>

export interface TvSender {
  sessions: CastSessionManager<TvSession>
  /** Ends the current session and stops what the TV plays. */
  endSession(): Promise<void>
  /** Calls `listener` now and at each change, with true while a TV is near. Returns the unsubscribe function. */
  watchTvs(listener: (near: boolean) => void): () => void
  /** A button that opens the system's list of TVs. The button fills its parent. */
  Button: ComponentType<{ color: string }>
}
