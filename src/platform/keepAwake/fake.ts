import type { KeepAwake } from './types'

/** The tags that keep the screen on. */
export const activeTags = new Set<string>()

export const keepAwake: KeepAwake = {
  activate: async tag => void activeTags.add(tag),
  deactivate: async tag => void activeTags.delete(tag),
}
