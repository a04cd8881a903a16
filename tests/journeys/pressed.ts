import type { World } from '../../service/world/createWorld'

/**
 * A button of the app, ready to be pressed. The service already has a similar record, which must not be taken
 * for the new one.
 */
export interface Pressed {
  /** Rejects when the app would show an error. */
  press: () => Promise<unknown>
  /** Returns a number that rises by one each time the service carries out the action. */
  held: () => Promise<number>
  /** Matches the request that fails in the test. Without it, all writes fail. */
  calls?: RegExp
  /** True for a file, which may be uploaded twice, because the app cannot find out whether it has arrived. */
  isFile?: true
  end?: () => void
}

export type Button = (viewerId: string, world: World) => Promise<Pressed>
