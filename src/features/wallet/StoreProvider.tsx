import { createContext, use, useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { appActivity } from '@/platform/appActivity'
import { subscribeToNothing } from '@/rules/createStore'
import { clearSupportPrefill } from '@/rules/wallet/supportPrefill'
import type { StoreConnection } from './parts/createStoreConnection'
import type { AppStoreState } from './parts/createPurchaseState'
import { createAppStoreConnection } from './parts/createAppStoreConnection'

/** Delay before the app connects to the store to search for interrupted purchases. */
const AUTO_CONNECT_AFTER_MS = 15_000

export type StorePurchaseContext = AppStoreState & Omit<StoreConnection, 'get' | 'subscribe' | 'close'>

const StoreContext = createContext<StorePurchaseContext | null>(null)

const nothing = () => null

/**
 * Connects a signed-in viewer to the phone's app store. Does so even when no coins are on sale any more,
 * because earlier purchases may still have to be credited.
 */
export function StoreProvider({ children }: { children: ReactNode }) {
  const { viewer, config } = useVorda()
  const { payments } = config ?? {}
  const mayHavePurchases =
    publicConfig.features.commerce && (payments === 'STORE' || payments === 'UNAVAILABLE')
  const viewerId = (mayHavePurchases && viewer?.id) || null
  const diagnosticsEnabled = config?.billingDiagnostics === true
  const [current, setCurrent] = useState<ReturnType<typeof createAppStoreConnection> | null>(null)
  // Set while rendering, so that a new viewer never sees the previous viewer's purchases.
  if (viewerId !== (current?.viewerId ?? null))
    setCurrent(viewerId ? createAppStoreConnection(viewerId) : null)
  const connection = current?.connection
  const state = useSyncExternalStore<AppStoreState | null>(
    connection?.subscribe ?? subscribeToNothing,
    connection?.get ?? nothing,
  )

  useEffect(() => {
    if (!current) return
    const { connection: storeConnection, reporter } = current
    // Searches for interrupted purchases, but only later, so that this doesn't slow down the app's start.
    const timer = setTimeout(storeConnection.open, AUTO_CONNECT_AFTER_MS)
    const stops = [
      appActivity.onChange(active => active && reporter.foreground()),
      appActivity.onForeground(() => void storeConnection.recheckPurchases()),
    ]
    return () => {
      clearTimeout(timer)
      stops.forEach(stop => stop())
      storeConnection.close()
      clearSupportPrefill() // it may describe a purchase of this viewer
    }
  }, [current])

  useEffect(() => current?.reporter.setEnabled(diagnosticsEnabled), [current, diagnosticsEnabled])

  return (
    <StoreContext value={connection && state ? { ...state, ...connection } : null}>{children}</StoreContext>
  )
}

/**
 * Returns the connection to the phone's app store. Null for guests, and when coins are not sold through the
 * store. To sell coins, use `useConnectedStore` instead.
 */
export const useStore = () => use(StoreContext)

/** Like `useStore`, for a page that sells coins: connects to the store when the page mounts. */
export function useConnectedStore(): StorePurchaseContext | null {
  const store = useStore()
  const open = store?.open
  useEffect(() => open?.(), [open])
  return store
}
