import type { Share } from './types'

export const shared: string[] = []

export const share: Share = {
  text: async text => void shared.push(text),
}
