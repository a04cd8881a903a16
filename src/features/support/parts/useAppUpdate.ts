import { usePathname } from 'expo-router'
import { createContext, use } from 'react'
import type { UpdateController, UpdateState } from '@/rules/support/createUpdateController'

export interface AppUpdates {
  state: UpdateState
  controller: UpdateController
  /** A restart would interrupt nobody now who is on that page. */
  safeOn(path: string): boolean
  /** The device itself is at work on updates. */
  nativeBusy: boolean
  check(): Promise<void>
  applyOn(path: string): Promise<void>
}

export const AppUpdateContext = createContext<AppUpdates | null>(null)

/** The updates for whoever shows them, who knows the page; the provider is not drawn anew for each. */
export function useAppUpdate() {
  const updates = use(AppUpdateContext)
  const path = usePathname()
  if (!updates) throw new Error('AppUpdateProvider is missing')
  const { safeOn, applyOn, ...others } = updates
  return { ...others, path, safe: safeOn(path), apply: () => applyOn(path) }
}
