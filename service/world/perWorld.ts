import type { World } from './createWorld'

/**
 * What one group of operations keeps for everybody, beside its handlers. Another starting point begins it anew, as
 * `perAccount` does for what belongs to one person.
 */
export function perWorld<State>(create: (world: World) => State): (world: World) => State {
  const states = new WeakMap<object, State>()
  return world => {
    const known = states.get(world.era)
    if (known !== undefined) return known
    const created = create(world)
    states.set(world.era, created)
    return created
  }
}
