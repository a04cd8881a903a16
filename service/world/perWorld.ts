import type { World } from './createWorld'

/** Like `perAccount`, for a value that all accounts share. */
export function perWorld<State>(create: (world: World) => State): (world: World) => State {
  const states = new WeakMap<object, State>()
  return world => {
    const existingState = states.get(world.resetKey)
    if (existingState !== undefined) return existingState
    const newState = create(world)
    states.set(world.resetKey, newState)
    return newState
  }
}
