import type { World } from '../../service/world/createWorld'

/** What a button of the app sends, while the service holds the like of it already. */
export interface Pressed {
  /** Fails where whoever presses is told so. */
  press: () => Promise<unknown>
  /** How much of it the service holds: one more each time that it is done. */
  held: () => Promise<number>
  /** The one of several calls that is to get lost; else all that change something. */
  calls?: RegExp
  /** No list tells whether a file has come, and two are better than none. */
  isFile?: true
  end?: () => void
}

export type Button = (viewerId: string, world: World) => Promise<Pressed>
