import type { World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'

const blockedPeople = perWorld(() => new Map<string, Map<string, string>>())

/** Returns the ids and names of the people who may not comment in a channel. */
export function blockedInChannel(world: World, channelId: string): Map<string, string> {
  const people = blockedPeople(world).get(channelId) ?? new Map()
  blockedPeople(world).set(channelId, people)
  return people
}
