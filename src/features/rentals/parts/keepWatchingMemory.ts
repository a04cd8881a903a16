import { secureStore } from '@/platform/secureStore'
import { createKeepWatchingMemory } from '@/rules/rentals/createKeepWatchingMemory'

export const { keepWatchingDecided, rememberKeepWatchingDecided } = createKeepWatchingMemory(secureStore)
