import { secureStore } from '@/platform/secureStore'
import { createLastLogin } from './createLastLogin'

export const { peekLastLoginMethod, loadLastLoginMethod, saveLastLoginMethod } = createLastLogin(secureStore)
