import { createPhonePush } from './createPhonePush'

export type { PushPermissionResponse, PushClient } from './types'

export const push = createPhonePush(() => import('expo-notifications'))
