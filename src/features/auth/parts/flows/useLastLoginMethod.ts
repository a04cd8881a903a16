import { useEffect, useState } from 'react'
import type { LoginMethod } from '@/rules/auth/loginMethod'
import { loadLastLoginMethod, peekLastLoginMethod } from './lastLogin'

const MAX_WAIT_MS = 300

/**
 * Returns the last sign-in method of this device, or null if it is unknown. Undefined while it loads, which
 * takes at most `MAX_WAIT_MS`.
 */
export function useLastLoginMethod(enabled: boolean): LoginMethod | null | undefined {
  const [method, setMethod] = useState(peekLastLoginMethod)
  const shouldLoad = enabled && method === undefined
  useEffect(() => {
    if (!shouldLoad) return
    let isPending = true
    const settle = (foundMethod: LoginMethod | null) => {
      if (isPending) setMethod(foundMethod)
      isPending = false
    }
    const timer = setTimeout(() => settle(null), MAX_WAIT_MS)
    void loadLastLoginMethod().then(settle)
    return () => {
      isPending = false
      clearTimeout(timer)
    }
  }, [shouldLoad])
  return method
}
