import { usePathname } from 'expo-router'
import { createContext, use } from 'react'
import type { UpdateController, UpdateState } from '@/rules/support/createUpdateController'

export interface AppUpdates {
  state: UpdateState
  controller: UpdateController
  /** True when a restart would not interrupt a viewer on that page. */
  mayRestartOn(path: string): boolean
  /** True while the update library starts, checks for an update or downloads one. */
  nativeBusy: boolean
  check(): Promise<void>
  applyOn(path: string): Promise<void>
}

export const AppUpdateContext = createContext<AppUpdates | null>(null)

/**
 * Returns the state of app updates, and whether a restart is safe on the current page. The path is read here,
 * so that `AppUpdateProvider` doesn't render on navigation.
 */
export function useAppUpdate() {
  const updates = use(AppUpdateContext)
  const path = usePathname()
  if (!updates) throw new Error('AppUpdateProvider is missing')
  const { mayRestartOn, applyOn, ...others } = updates
  return { ...others, path, safe: mayRestartOn(path), apply: () => applyOn(path) }
}
