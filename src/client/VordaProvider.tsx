import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { coreUiLocale } from '@/copy/locales'
import { device } from '@/platform/device'
import { createAppSession } from './context/createAppSession'
import type { SessionCallbacks } from './context/createSession'
import { VordaContext } from './context/vordaContext'

interface VordaProviderProps extends SessionCallbacks {
  children: ReactNode
}

/** Provides the viewer, the service's settings and the language to all screens below it. */
export function VordaProvider({ children, onSessionReset, onSessionKnown }: VordaProviderProps) {
  const [session] = useState(createAppSession)
  useEffect(
    () => session.setCallbacks({ onSessionReset, onSessionKnown }),
    [session, onSessionReset, onSessionKnown],
  )
  useEffect(() => session.start(), [session])
  const vorda = useSyncExternalStore(session.subscribe, session.get, session.get)
  useEffect(() => device.setLanguage(coreUiLocale(vorda.locale)), [vorda.locale])
  return <VordaContext value={vorda}>{children}</VordaContext>
}
