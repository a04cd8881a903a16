import type { KeepAwake } from './types'

/** The tags that keep the screen on. */
export const keepAwakeTags = new Set<string>()

export const keepAwake: KeepAwake = {
  activate: async tag => void keepAwakeTags.add(tag),
  deactivate: async tag => void keepAwakeTags.delete(tag),
}
