import { useEffect, useState } from 'react'
import type { LoginMethod } from '@/rules/auth/loginMethod'
import { loadLastLoginMethod, peekLastLoginMethod } from './lastLogin'

const MAX_WAIT_MS = 300

/**
 * Returns the last sign-in method of this device, or null if it is unknown. Undefined while it loads, which
 * takes at most `MAX_WAIT_MS`.
 */
export function useLastLoginMethod(wanted: boolean): LoginMethod | null | undefined {
  const [method, setMethod] = useState(peekLastLoginMethod)
  const asks = wanted && method === undefined
  useEffect(() => {
    if (!asks) return
    let open = true
    const settle = (found: LoginMethod | null) => {
      if (open) setMethod(found)
      open = false
    }
    const timer = setTimeout(() => settle(null), MAX_WAIT_MS)
    void loadLastLoginMethod().then(settle)
    return () => {
      open = false
      clearTimeout(timer)
    }
  }, [asks])
  return method
}
