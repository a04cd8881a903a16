import { createPretendTv } from './createPretendTv.web'
import type { TvSender } from './types'

/** The TV that a test may connect to. */
export const fakeTv = createPretendTv('Living room')

export const tv: TvSender | null = {
  sessions: fakeTv.sessions,
  endSession: fakeTv.disconnect,
  watchTvs: () => () => {},
  Button: () => null,
}
