import { createPhoneStore } from './createPhoneStore'

export type { Purchases, StoreClient } from './types'

export const purchases = createPhoneStore(() => import('expo-iap'))
