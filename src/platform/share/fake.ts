import type { Share } from './types'

export const sharedTexts: string[] = []

export const share: Share = {
  text: async text => void sharedTexts.push(text),
}
