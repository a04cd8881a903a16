import { secureStore } from '@/platform/secureStore'
import { createAutoRentDecisionStore } from '@/rules/rentals/createAutoRentDecisionStore'

export const { keepWatchingDecided, rememberKeepWatchingDecided } = createAutoRentDecisionStore(secureStore)
