import { accountHandlers } from './account'
import { catalogHandlers } from './catalog'
import { channelHandlers } from './channels'
import type { Handlers } from './handler'
import { libraryHandlers } from './library'
import { playbackHandlers } from './playback'
import { progressHandlers } from './progress'
import { viewHandlers } from './views'

/** Every operation that this service answers. Whoever builds a screen builds the operations it calls. */
export const handlers: Handlers = {
  ...accountHandlers,
  ...catalogHandlers,
  ...playbackHandlers,
  ...progressHandlers,
  ...channelHandlers,
  ...libraryHandlers,
  ...viewHandlers,
}
