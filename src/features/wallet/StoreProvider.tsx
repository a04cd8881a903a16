import { createContext, use, useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { appActivity } from '@/platform/appActivity'
import { neverChanges } from '@/rules/createStore'
import { clearSupportPrefill } from '@/rules/wallet/supportPrefill'
import type { StoreConnection } from './parts/createStoreConnection'
import type { StoreState } from './parts/createPurchaseState'
import { appStoreConnection } from './parts/appStoreConnection'

/** What is left of an interrupted purchase is looked for once the app has long shown what it was opened for. */
const UNASKED_AFTER_MS = 15_000

export type StorePurchaseContext = StoreState & Omit<StoreConnection, 'get' | 'subscribe' | 'close'>

const StoreContext = createContext<StorePurchaseContext | null>(null)

const nothing = () => null

/**
 * Sells coins through the phone's app store while somebody is signed in and the service takes such payments. What was
 * paid for is credited also after that has ended.
 */
export function StoreProvider({ children }: { children: ReactNode }) {
  const { viewer, config } = useVorda()
  const { payments } = config ?? {}
  const mayBePaid = publicConfig.features.commerce && (payments === 'STORE' || payments === 'UNAVAILABLE')
  const viewerId = (mayBePaid && viewer?.id) || null
  const diagnosed = config?.billingDiagnostics === true
  const [held, setHeld] = useState<ReturnType<typeof appStoreConnection> | null>(null)
  if (viewerId !== (held?.viewerId ?? null)) setHeld(viewerId ? appStoreConnection(viewerId) : null)
  const connection = held?.connection
  const state = useSyncExternalStore<StoreState | null>(
    connection?.subscribe ?? neverChanges,
    connection?.get ?? nothing,
  )

  useEffect(() => {
    if (!held) return
    const { connection: opened, reporter } = held
    const timer = setTimeout(opened.open, UNASKED_AFTER_MS)
    const stops = [
      appActivity.onChange(active => active && reporter.foreground()),
      appActivity.onForeground(() => void opened.lookAgain()),
    ]
    return () => {
      clearTimeout(timer)
      stops.forEach(stop => stop())
      opened.close()
      clearSupportPrefill()
    }
  }, [held])

  useEffect(() => held?.reporter.setEnabled(diagnosed), [held, diagnosed])

  return (
    <StoreContext value={connection && state ? { ...state, ...connection } : null}>{children}</StoreContext>
  )
}

/** Null where no coins come from the store. Pages that sell something use `useOpenStore` instead. */
export const useStore = () => use(StoreContext)

/** The same for a page that sells coins: the store is connected as soon as the page is there. */
export function useOpenStore(): StorePurchaseContext | null {
  const store = useStore()
  const open = store?.open
  useEffect(() => open?.(), [open])
  return store
}
