import { perWorld } from '../world/perWorld'

const blocked = perWorld(() => new Map<string, Map<string, string>>())

/** Those who may not comment anywhere in a channel, with their names. */
export function blockedInChannel(
  world: Parameters<typeof blocked>[0],
  channelId: string,
): Map<string, string> {
  const known = blocked(world).get(channelId) ?? new Map()
  blocked(world).set(channelId, known)
  return known
}
