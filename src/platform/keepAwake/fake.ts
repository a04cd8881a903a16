import type { KeepAwake } from './types'

/** The tags that keep the screen on. */
export const awake = new Set<string>()

export const keepAwake: KeepAwake = {
  activate: async tag => void awake.add(tag),
  deactivate: async tag => void awake.delete(tag),
}
