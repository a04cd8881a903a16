import { secureStore } from '@/platform/secureStore'
import { createLastLoginMethodStore } from './createLastLoginMethodStore'

export const { peekLastLoginMethod, loadLastLoginMethod, saveLastLoginMethod } =
  createLastLoginMethodStore(secureStore)
