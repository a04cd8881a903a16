import type { World } from './createWorld'

/** Like `perAccount`, for a value that all accounts share. */
export function perWorld<State>(create: (world: World) => State): (world: World) => State {
  const states = new WeakMap<object, State>()
  return world => {
    const known = states.get(world.resetKey)
    if (known !== undefined) return known
    const created = create(world)
    states.set(world.resetKey, created)
    return created
  }
}
