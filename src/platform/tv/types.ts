import type { ComponentType } from 'react'
import type { CastClient, CastSession, CastSessionManager } from '@/rules/playback/castReceiver'

export interface TvClient extends CastClient {
  play(): Promise<unknown>
  pause(): Promise<unknown>
  /** To a place in seconds, or by so many from where it is. */
  seek(move: { position: number; relative?: boolean }): Promise<unknown>
}

export type TvSession = CastSession &
  Readonly<{
    client: TvClient
    /** What its owner calls the TV. */
    deviceName(): Promise<string | null>
  }>

export interface TvSender {
  sessions: CastSessionManager<TvSession>
  /** Ends the current session and what the TV plays in it. */
  endSession(): Promise<void>
  /** Tells whether there are TVs near, now and at every change, until the answer is called. */
  watchTvs(listener: (near: boolean) => void): () => void
  /** Opens the system's list of TVs. */
  Button: ComponentType<{ size: number; color: string }>
}
