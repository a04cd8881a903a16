import { secureStore } from '@/platform/secureStore'
import { createAutoplayPreference } from '@/rules/watch/createAutoplayPreference'

export const { readAutoplayNext, saveAutoplayNext } = createAutoplayPreference(secureStore)
