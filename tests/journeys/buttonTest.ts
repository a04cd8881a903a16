import type { World } from '../../service/world/createWorld'

/**
 * A button that a test presses while requests or responses are lost. The service already has a similar
 * record, such as a comment with the same text. The app must not mistake that record for the result of the
 * press.
 */
export interface ButtonTest {
  /** Rejects when the app would show an error. */
  press: () => Promise<unknown>
  /** Returns a number that rises by one each time the action takes effect. */
  countEffects: () => Promise<number>
  /** Matches the requests that the test lets fail. By default, all writes fail. */
  failingCalls?: RegExp
  /**
   * True when the button uploads a file. After a lost response the app can't find out whether the file has
   * arrived, so it may upload the file twice.
   */
  isFile?: true
  end?: () => void
}

export type Button = (viewerId: string, world: World) => Promise<ButtonTest>
