import { createPretendTv } from './createPretendTv.web'
import type { TvSender } from './types'

/** The TV that a test may connect to. */
export const room = createPretendTv('Living room')

export const tv: TvSender | null = {
  sessions: room.sessions,
  endSession: room.disconnect,
  watchTvs: () => () => {},
  Button: () => null,
}
