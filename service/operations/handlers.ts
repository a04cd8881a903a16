import { accountHandlers } from './account'
import { catalogHandlers } from './catalog'
import { channelHandlers } from './channels'
import type { Handlers } from './handler'
import { libraryHandlers } from './library'
import { progressHandlers } from './progress'

/** Every operation that this service answers. Whoever builds a screen builds the operations it calls. */
export const handlers: Handlers = {
  ...accountHandlers,
  ...catalogHandlers,
  ...progressHandlers,
  ...channelHandlers,
  ...libraryHandlers,
}
