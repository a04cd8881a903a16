import { pause } from '@/rules/runLater'
import { isUnanswered } from './http/ClientError'

export const LOOK_EVERY_MS = 5000

/**
 * What the service holds after a change that nobody has answered, as soon as it can say so. Null where it refuses to,
 * or nobody wants to know any more.
 */
export async function heldAtLast<Held>(
  read: () => Promise<Held>,
  isWanted: () => boolean,
  firstAfterMs = LOOK_EVERY_MS,
): Promise<Held | null> {
  await pause(firstAfterMs)
  if (!isWanted()) return null
  try {
    const held = await read()
    return isWanted() ? held : null
  } catch (failure) {
    return isUnanswered(failure) ? heldAtLast(read, isWanted) : null
  }
}
