import type { World } from '../../service/world/createWorld'

/** A button to press. The service already has a similar record, which must not count as the new one. */
export interface ButtonTest {
  /** Rejects when the app would show an error. */
  press: () => Promise<unknown>
  /** Returns a number that rises by one each time the action takes effect. */
  countEffects: () => Promise<number>
  /** Matches the requests that the test lets fail. By default all writes. */
  failingCalls?: RegExp
  /** True for a file. The app can't find out whether it has arrived, so it may send it twice. */
  isFile?: true
  end?: () => void
}

export type Button = (viewerId: string, world: World) => Promise<ButtonTest>
