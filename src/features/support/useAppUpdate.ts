import { createContext, use } from 'react'
import type { UpdateController, UpdateState } from '@/rules/support/createUpdateController'

export interface AppUpdate {
  state: UpdateState
  controller: UpdateController
  /** A restart would interrupt nobody now. */
  safe: boolean
  /** The device itself is at work on updates. */
  nativeBusy: boolean
  check(): Promise<void>
  apply(): Promise<void>
}

export const AppUpdateContext = createContext<AppUpdate | null>(null)

export function useAppUpdate(): AppUpdate {
  const update = use(AppUpdateContext)
  if (!update) throw new Error('AppUpdateProvider is missing')
  return update
}
