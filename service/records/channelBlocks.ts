import { perWorld } from '../world/perWorld'

const blocked = perWorld(() => new Map<string, Map<string, string>>())

/** Returns the ids and names of the people who may not comment in a channel. */
export function blockedInChannel(
  world: Parameters<typeof blocked>[0],
  channelId: string,
): Map<string, string> {
  const known = blocked(world).get(channelId) ?? new Map()
  blocked(world).set(channelId, known)
  return known
}
