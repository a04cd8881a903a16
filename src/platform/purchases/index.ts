import { createPhoneStore } from './createPhoneStore'

export type { Purchases, StoreClient, StoreEvents } from './types'

export const purchases = createPhoneStore(() => import('expo-iap'))
